#include "tests/support/GameTest.h"

namespace ovri {
namespace {

using namespace testing;
using DataTables = GameTest;

struct Regiment {
    Int64 id = 0;
    String name;
    UInt8 men = 0;
    TABLE("regiments", id, name, men)
};

TEST_F(DataTables, EveryTableLoadsWithoutAFault) {
    launch();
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
    Table<Regiment> regiments;
    regiments.load(Regiment::TABLE_NAME);

    EXPECT_THAT(regiments.find(Int64{5000000000}), Pointee(FieldsAre(_, "first", 0)));
    EXPECT_THAT(regiments.find(Int64{2}), Pointee(FieldsAre(2, "n", 0)));
    EXPECT_THAT(regiments.find(Int64{1}), Pointee(FieldsAre(1, "", 7)));
    EXPECT_EQ(regiments.find(Int64{3}), nullptr);
    EXPECT_THAT(regiments.faults(), ElementsAre(HasSubstr("regiments/a.json, row 2, column men"), HasSubstr("c.json"),
                                                HasSubstr("5000000000 stands twice")));
}

}  // namespace
}  // namespace ovri
