/*
 * Checks the shipped tables against each other and against the picture files, without playing
 * anything. The first test gathers the picture paths that the tables lead to and tries to load
 * each. The second follows ids from rewards, costs, units and building slots to the rows they
 * refer to. Expectations do not stop a test, so one run names every broken entry.
 */
#include "engine/picture.h"
#include "ovri/data/TeamTables.h"
#include "ovri/manager/ArmoryManager.h"
#include "ovri/manager/BagManager.h"
#include "ovri/manager/BuildManager.h"
#include "ovri/manager/CommanderManager.h"
#include "tests/support/RoleTest.h"

namespace ovri {
namespace {

using Content = RoleTest;

TEST_F(Content, EveryPictureThatATableNamesExists) {
    std::vector<String> files;
    for (const auto& item : rows<DaoJbiaoCfg>()) files.push_back(the<BagManager>().getItemIconPath(item.id));
    for (const auto& piece : rows<TouXiangCfg>()) files.push_back(avatarPiecePath(piece.kind, piece.id));
    for (const auto& logo : rows<TeamLogoCfg>()) files.insert(files.end(), {logo.lujin, logo.ditu});
    for (const auto& rank : rows<JunXianCfg>()) files.push_back(rank.tubiao);
    for (const auto& band : rows<ShiQiCfg>()) files.push_back(band.icon);

    // One picture node is used for all files, and the result of setPicture tells whether a file
    // could be loaded. An empty path passes, as a row may go without a picture.
    const auto picture = make<Picture>(Picture::Options{});
    for (const String& file : files) EXPECT_TRUE(file.empty() || picture->setPicture(file)) << file;
}

TEST_F(Content, TablesNameOnlyRowsThatExist) {
    // Rewards and costs share the form of id and amount, so they are gathered first and checked by
    // one loop.
    std::vector<IdAmounts> itemLists{commonSettings().yindao_award, commonSettings().juntuan_award};
    for (const auto& rank : rows<JunXianCfg>()) itemLists.push_back(rank.jiangli);
    for (const auto& chip : rows<XinPianSkillCfg>()) itemLists.push_back(chip.newcost);
    for (const IdAmounts& items : itemLists) {
        for (const auto [id, count] : items) EXPECT_TRUE(row<DaoJbiaoCfg>(id)) << id;
    }
    // A unit needs a row under its own id in two more tables, besides its aura and an icon path.
    for (const auto& unit : rows<WuQiCfg>()) {
        EXPECT_TRUE(row<DaoJbiaoCfg>(unit.id) && row<WuQZLCfg>(unit.id)) << unit.id;
        EXPECT_TRUE(row<GuangHuanCfg>(unit.guanghuan_id)) << unit.id;
        EXPECT_TRUE(the<ArmoryManager>().getWeaponIconPath(unit.id)) << unit.id;
    }
    for (const auto& slot : rows<JianZhuCfg>()) EXPECT_TRUE(row<JianZhuLeiXingCfg>(slot.type)) << slot.id;
}

}  // namespace
}  // namespace ovri
