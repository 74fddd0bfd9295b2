/*
 * Checks how JSON tables become rows: each registered table must load without a fault, and a table
 * made up here goes through joined folders, damaged entries and long files. Files are put in place
 * with install() before load() reads them. Faults are collected as texts instead of ending the
 * load, so the tests look at both the rows that survived and the list of faults.
 */
#include "ovri/data/OrnamentTables.h"
#include "tests/support/GameTest.h"

namespace ovri {
namespace {

using namespace testing;
using DataTables = GameTest;

// The column types set up the cases below: an id of 5000000000 needs more than 32 bits, and 300
// men don't fit into a UInt8.
struct Regiment {
    Int64 id = 0;
    String name;
    UInt8 men = 0;
    std::map<String, int> post;
    TABLE("regiments", id, name, men, post)
};

TEST_F(DataTables, EveryTableLoadsWithoutAFault) {
    launch();
    EXPECT_THAT(rows<ZhuangShiCfg>(), Not(IsEmpty()));  // nothing else reads it
    // Without a first kind the loop below would pass without having checked anything.
    ASSERT_NE(TableKind::first(), nullptr);
    for (const TableKind* kind = TableKind::first(); kind; kind = kind->next) {
        EXPECT_THAT(tables().get(*kind).faults(), IsEmpty());
    }
}

TEST_F(DataTables, AFolderIsJoinedAndEachFaultIsNamedWhileTheRestIsRead) {
    install("res/config/regiments/a.json",
            R"([{"id": 5000000000, "name": "first"}, {"id": 2, "men": 300, "name": "n"}])");
    install("res/config/regiments/b.json", R"([{"id": 5000000000, "name": "again"}, {"id": 1, "men": 7}])");
    install("res/config/regiments/c.json", "<html>");
    launch();
    StoredTable<Regiment> regiments;
    regiments.load(Regiment::TABLE_NAME);

    // Of two rows with the same id the first one read stays, here that of a.json.
    EXPECT_THAT(regiments.find(Int64{5000000000}), Pointee(FieldsAre(_, "first", 0, _)));
    // Only the bad column is lost: men keeps its default of 0, while id and name are read.
    EXPECT_THAT(regiments.find(Int64{2}), Pointee(FieldsAre(2, "n", 0, _)));
    EXPECT_THAT(regiments.find(Int64{1}), Pointee(FieldsAre(1, "", 7, _)));
    EXPECT_EQ(regiments.find(Int64{3}), nullptr);
    // Duplicates are reported after the faults of the single files, even though c.json holds no
    // row at all.
    EXPECT_THAT(regiments.faults(), ElementsAre(HasSubstr("regiments/a.json, row 2, column men"), HasSubstr("c.json"),
                                                HasSubstr("5000000000 stands twice")));
}

TEST_F(DataTables, ALongFileIsReadWholeWhateverItsLinesAndItsFaultsKeepTheirRows) {
    constexpr int ROWS = 4000;
    const struct {
        const char *row, *lastRow, *fault;
    } cases[] = {
        {R"({"id": %d, "name": "},"})", R"({"id": 0, "men": 7})", nullptr},
        {R"({"id": %d, "post": {"x": 1},)"
         "\n"
         R"("name": "},"} )",
         R"({"id": 0, "men": 7})", nullptr},
        {R"({"id": %d, "name": "},"})", R"({"id": 0, "men": 7, "horses": 1})", "row 4001, column horses"},
    };
    launch();
    // The name looks like the end of a row, and the second case also breaks a row over two lines
    // right after a nested object. Finding rows by searching for a brace and a comma, or by lines,
    // would cut them in the wrong place.
    for (const auto& [row, lastRow, fault] : cases) {
        String json = "[\n";
        // Each of these rows ends with a comma, and lastRow closes the array as row 4001, the
        // number that the expected fault must name.
        for (int id = 1; id <= ROWS; ++id) json += *format(row, {id}) + ",\n";
        install("res/config/regiments.json", json + lastRow + "\n]\n");
        StoredTable<Regiment> regiments;
        regiments.load(Regiment::TABLE_NAME);

        ASSERT_EQ(regiments.rows().size(), ROWS + 1) << row;
        for (int id = 1; id <= ROWS; ++id) ASSERT_THAT(regiments.find(id), Pointee(Field(&Regiment::name, "},")));
        EXPECT_THAT(regiments.find(0), Pointee(Field(&Regiment::men, 7)));
        ASSERT_EQ(regiments.faults().size(), fault ? 1 : 0) << row;
        if (fault) {
            EXPECT_THAT(regiments.faults().front(), HasSubstr(fault));
        }
    }
}

}  // namespace
}  // namespace ovri
