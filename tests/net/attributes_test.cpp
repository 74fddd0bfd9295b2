/*
 * Checks the attributes of a player, first alone and then against the tables in the source folder.
 * PlayerAttributes is read and written by name and keeps a typed record plus whatever that record
 * cannot hold. The table tests load the real files through rowsOf() and compare their rows with
 * names in the code, so a change on either side shows up here.
 */
#include "engine/files.h"
#include "ovri/net/CorrectionTables.h"
#include "ovri/net/PlayerAttributes.h"
#include "tests/support/EngineTest.h"

namespace ovri {
namespace {

TEST(PlayerAttributes, FieldsAreReadAndWrittenByName) {
    PlayerAttributes role({.jueSeMing = "甲", .tie = 5});
    // 1 << 40 needs more than 32 bits, so a narrower path from set() to the record would lose it.
    role.set("tieMax", 1LL << 40);
    role.set("junTuan", "乙");
    EXPECT_EQ(role.number("tie"), 5);
    EXPECT_EQ(role.text("jueSeMing"), "甲");
    EXPECT_EQ(role.record().tieMax, 1LL << 40);
    EXPECT_EQ(role.record().junTuan, "乙");
    // Asking for a text as a number, or the reverse, gives nothing and no conversion.
    EXPECT_EQ(role.number("jueSeMing"), std::nullopt);
    EXPECT_EQ(role.text("tie"), std::nullopt);
    // "ti" is the beginning of "tie" and must not be taken for it.
    EXPECT_EQ(role.number("ti"), std::nullopt);
}

TEST(PlayerAttributes, WhatTheRecordCannotHoldIsKeptBesideIt) {
    PlayerAttributes role;
    role.set("jianDuiGJ", 300);
    role.set("os", "Linux");
    // 70,000 does not fit the record's 16-bit field. The record stops at 65,535 instead of
    // wrapping to 4,464, and number() still returns the full value.
    role.set("fanRong", 70'000);
    EXPECT_EQ(role.number("jianDuiGJ"), 300);
    EXPECT_EQ(role.text("os"), "Linux");
    EXPECT_EQ(role.number("fanRong"), 70'000);
    EXPECT_EQ(role.record().fanRong, 65'535);

    // A value that fits must also replace the larger one kept beside the record, or number() would
    // go on returning 70,000.
    role.set("fanRong", 10);
    EXPECT_EQ(role.number("fanRong"), 10);
}

class ShippedTables : public EngineTest {
protected:
    // Points the file search at the tables in the source tree, so this must happen before a table
    // is loaded.
    ShippedTables() { files().setSearchPaths({SOURCE_FOLDER "/res/"}); }

    // Loads the table that Row names and fails the test on any fault. The rows are copied out
    // because the table itself ends with this function.
    template <class Row>
    static std::vector<Row> rowsOf() {
        StoredTable<Row> table;
        table.load(Row::TABLE_NAME);
        EXPECT_THAT(table.faults(), testing::IsEmpty());
        return {table.rows().begin(), table.rows().end()};
    }
};

TEST_F(ShippedTables, TheCorrectionTablesLoad) {
    // The sizes are pinned: adding or removing a row in one of these tables means changing its
    // number here.
    EXPECT_EQ(rowsOf<CsXiuZhengCfg>().size(), 80u);
    EXPECT_EQ(rowsOf<XiuZhengCfg>().size(), 81u);
    EXPECT_EQ(rowsOf<XiShuCfg>().size(), 4u);
    EXPECT_EQ(rowsOf<ZhanDouLiCfg>().size(), 13u);
}

TEST_F(ShippedTables, TheEffectsOfSkillsAndChipsNameTheAttributesThatTheyRaise) {
    const std::vector<ShuXingBiaoCfg> rows = rowsOf<ShuXingBiaoCfg>();
    const std::pair<int, const char*> effects[] = {
        {38, "xingJunRate"},  {105, "sibingXFLRate"}, {137, "ddtXianShouZhi"}, {171, "tanKeXLJF"},
        {174, "shiBingGJJF"}, {175, "daoDanCheXLJF"}, {178, "zhiShengJiGJJF"}};
    for (const auto& [id, name] : effects) {
        const auto row = std::ranges::find(rows, id, &ShuXingBiaoCfg::id);
        // A missing id compares as "none", so the failure names the id and end() is not
        // dereferenced.
        EXPECT_EQ(row == rows.end() ? "none" : row->attrName, name) << id;
    }
}

TEST_F(ShippedTables, EveryFieldOfTheRoleHasOneAttributeOfItsKind) {
    const std::vector<ShuXingBiaoCfg> rows = rowsOf<ShuXingBiaoCfg>();
    FieldNames names(PlayerData::FIELD_LIST);
    // next() returns an empty name at the end of the list, which ends the loop.
    for (std::string_view name = names.next(); !name.empty(); name = names.next()) {
        // Must be an ASSERT, since the next line dereferences the row it finds. Counting also
        // catches a name that two rows share.
        ASSERT_EQ(std::ranges::count(rows, name, &ShuXingBiaoCfg::attrName), 1) << name;
        const ShuXingBiaoCfg& row = *std::ranges::find(rows, name, &ShuXingBiaoCfg::attrName);
        // On a default object, text() has a value just for text fields, so it tells the kind of
        // the field to compare with the row's type.
        EXPECT_EQ(row.valueType == ShuXingBiaoCfg::ValueType::Text, PlayerAttributes().text(name).has_value()) << name;
    }
}

}  // namespace
}  // namespace ovri
