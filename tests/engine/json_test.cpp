/*
 * Reads JSON into records described by FIELDS and writes it back, checking round trips, tolerance
 * for incomplete records and the reporting of faults. Unit gathers the supported kinds of field,
 * from small integers to nested lists, maps and raw JSON. Reading returns false on a fault but
 * still fills the good fields, and an optional callback receives the place of each fault.
 */
#include "engine/json.h"

#include <gmock/gmock.h>

#include <array>
#include <map>

namespace ovri {
namespace {

enum class Branch : UInt8 { Army = 1, Navy = 2 };

struct Nothing {
    FIELDS()
};

struct Unit {
    UInt64 id = 0;
    String name = "none";
    Int8 level = 1;
    double speed = 0;
    // The trailing underscore avoids the C++ keyword; in JSON the field is called "default".
    bool default_ = false;
    Branch branch = Branch::Army;
    std::optional<Int32> limit;
    std::vector<std::vector<Int32>> costs;
    std::array<Int32, 2> place{};
    std::map<Int32, String> titles;
    RawJson extra;
    std::vector<Unit> escorts;
    FIELDS(id, name, level, speed, default_, branch, limit, costs, place, titles, extra, escorts)
};

TEST(Json, ARecordInsideAnotherMayBeAListOfItsFields) {
    Unit unit;
    // The inner list is read by position in FIELDS order, so 7 lands in id. Only a nested record
    // may take this form: BrokenTextsAreRefused has "[]" fail for a Unit at the top.
    ASSERT_TRUE(readJson(R"({"escorts":[[7]]})", unit));
    EXPECT_EQ(unit.escorts.at(0).id, 7u);
    EXPECT_FALSE(readJson(R"({"escorts":[["seven"]]})", unit));
}

TEST(Json, EveryKindOfFieldSurvivesReadingAndWriting) {
    // The numbers sit at their limits: the id is the largest UInt64, which a double would round,
    // and -128 is the lowest Int8. The fields stand in FIELDS order without spaces, because the
    // output is compared as text.
    const String text = R"({"id":18446744073709551615,"name":"坦克\"\n\u0001","level":-128,"speed":0.1,"default":true,)"
                        R"("branch":2,"limit":0,"costs":[[1,2],[]],"place":[3,4],"titles":{"-7":"a"},)"
                        R"("extra":{"a":[1,"b"]},"escorts":[]})";
    Unit unit;
    ASSERT_TRUE(readJson(text, unit));
    EXPECT_EQ(unit.name, "坦克\"\n\1");
    EXPECT_EQ(unit.branch, Branch::Navy);
    EXPECT_EQ(toJson(unit), text);
    EXPECT_EQ(toJson(Nothing{}), "{}");
}

TEST(Json, AByteOrderMarkMayStandBeforeTheText) {
    Unit unit;
    EXPECT_TRUE(readJson("\xef\xbb\xbf{\"id\": 5}", unit));
    EXPECT_EQ(unit.id, 5u);
}

TEST(Json, FieldsMayBeAbsentNullUnknownOrOutOfOrder) {
    // The list starts filled to show that reading replaces it and doesn't append.
    Unit unit{.costs = {{9}}};
    // The unknown key is skipped without failing the read, null leaves the default name, and 2e3
    // counts as an integer because its value is whole.
    ASSERT_TRUE(readJson(R"({"costs":[[1]], "other":{"id":5}, "name":null, "id":2e3, "extra": 7 })", unit));
    EXPECT_EQ(unit.id, 2000u);
    EXPECT_EQ(unit.name, "none");
    EXPECT_EQ(unit.extra.text, "7");
    EXPECT_EQ(toJson(unit.costs), "[[1]]");
}

TEST(Json, BadValuesAreReportedWithTheirPlaceAndReadingGoesOn) {
    std::vector<Unit> rows;
    std::vector<String> faults;
    EXPECT_FALSE(readJson(R"([{"id":-1,"level":128},
                              {"name":5,"costs":[[1,"x",1.5]],"place":[1,2,3],"titles":{"k":""},"nmae":1,"level":9}])",
                          rows, [&](const JsonFault& fault) {
                              // The row is the index in the outer list and the column is the row's
                              // own field, while the path goes on to the exact element, as in "1
                              // costs [1].costs[0][1]".
                              faults.push_back(std::to_string(*fault.row) + " " + fault.column + " " + fault.path);
                          }));
    EXPECT_THAT(faults, testing::ElementsAre("0 id [0].id", "0 level [0].level", "1 name [1].name",
                                             "1 costs [1].costs[0][1]", "1 costs [1].costs[0][2]",
                                             "1 place [1].place[2]", "1 titles [1].titles.k", "1 nmae [1].nmae"));
    ASSERT_EQ(rows.size(), 2u);
    // 128 doesn't fit an Int8, so the default 1 stays.
    EXPECT_EQ(rows[0].level, 1);
    // Follows several faults in the same row and is still read.
    EXPECT_EQ(rows[1].level, 9);
}

TEST(Json, BrokenTextsAreRefused) {
    String deep;
    // Nested so deeply that unbounded recursion would exhaust the stack; reading has to give up
    // before that.
    for (int i = 0; i < 50'000; ++i) deep += R"({"escorts":[)";
    for (int i = 0; i < 50'000; ++i) deep += "]}";
    for (String text : {"", "{", "{}}", "{},{}", "{}] [", "[]", R"({"id":})", R"({"id":1,})", R"({"id":nul})",
                        R"({"name":"a)", "{\"name\":\"\xff\"}", deep.c_str()}) {
        Unit unit;
        EXPECT_FALSE(readJson(text, unit)) << text.substr(0, 40);
    }
}

TEST(Json, PlainValuesStandAlone) {
    Int32 number = 0;
    String text;
    EXPECT_TRUE(readJson(" -5 ", number) && readJson(R"("a")", text));
    EXPECT_EQ(toJson(number) + toJson(text), R"(-5"a")");
}

TEST(Fields, AreReachedByNameAndKeepTheirRange) {
    Unit unit;
    FieldRef level = *FieldRef(unit).field("level");
    EXPECT_TRUE(level.setInteger(-3));
    // A value out of range is refused and the earlier one stays, instead of being wrapped into an
    // Int8.
    EXPECT_FALSE(level.setInteger(200));
    EXPECT_EQ(unit.level, -3);
    EXPECT_FALSE(FieldRef(unit).field("lev"));
}

}  // namespace
}  // namespace ovri
