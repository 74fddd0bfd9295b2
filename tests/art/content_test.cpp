/*
 * Walks the game's data tables and checks that the pictures, models, frames and armatures they
 * name are there. A test picks a table and a column, or a function that builds a path from a row;
 * the shared helpers loop over the rows and end in `expectLook` or in a lookup of a MoXingCfg row.
 * Models are checked in two steps: first that other tables name existing rows, then that the
 * pictures and effects of those rows exist. Expectations do not stop at the first miss, so one run
 * can list several wrong names.
 */
#include <set>

#include "engine/animation.h"
#include "engine/format.h"
#include "engine/load.h"
#include "ovri/data/AvatarTables.h"
#include "ovri/data/BuildTables.h"
#include "ovri/data/GeneralTables.h"
#include "ovri/data/ItemTables.h"
#include "ovri/data/ModelTables.h"
#include "ovri/data/RoleTables.h"
#include "ovri/data/SceneryTables.h"
#include "ovri/data/ShipTables.h"
#include "ovri/data/SkillTables.h"
#include "ovri/data/TeamTables.h"
#include "ovri/data/UnitTables.h"
#include "ovri/manager/BagManager.h"
#include "ovri/manager/WorldManager.h"
#include "tests/support/GameTest.h"

namespace ovri {
namespace {

/// Tables and keyframes name pictures that only the art's build makes; a wrong name would leave a hole on the screen.
class Content : public GameTest {
protected:
    // There is no login, since these checks need no player. Preloading comes before the first
    // lookup in `textures()`.
    void SetUp() override {
        start();
        preload();
    }

    /// `path` is a column of the table, or makes a picture's name of a row.
    template <class Row>
    void expectPictures(auto path) {
        // std::invoke reads a pointer to a column and calls a lambda alike, which lets callers
        // pass either.
        for (const Row& each : rows<Row>()) expectLook(std::invoke(path, each));
    }

    template <class Row>
    void expectModels(auto column) {
        for (const Row& each : rows<Row>())
            EXPECT_TRUE(row<MoXingCfg>(each.*column)) << Row::TABLE_NAME << " names the model " << each.*column;
    }

    /// A picture, or with a rate the frames after the bar of "sheet|frames".
    void expectLook(const String& path, double rate = 0) {
        // Without a '|', find gives npos and npos + 1 wraps to 0, so the whole path is the frames'
        // name. One frame is not enough, because it would not move.
        if (rate > 0)
            EXPECT_GT(countFrames(path.substr(path.find('|') + 1)), 1) << path;
        else
            EXPECT_TRUE(textures().find(path)) << path;
    }
};

TEST_F(Content, EveryIconOfTheTablesExists) {
    expectPictures<DaoJbiaoCfg>([](auto& item) { return the<BagManager>().getItemIconPath(item.id); });
    expectPictures<WuQiCfg>([](auto& unit) { return join("icon/wuqi/", unit.icon, ".png"); });
    expectPictures<GuangHuanCfg>([](auto& aura) { return join("icon/wuqi/", aura.tubiao, ".png"); });
    expectPictures<HangMuSkillCfg>([](auto& piece) { return join("icon/items/", piece.icon, ".jpg"); });
    expectPictures<JunguanCfg>([](auto& man) { return join("image/commanderList/bigHead_", man.touxiang, ".png"); });
    expectPictures<TouXiangCfg>([](auto& piece) { return avatarPiecePath(piece.kind, piece.id); });
    expectPictures<SkillCfg>(&SkillCfg::iconPath);
    expectPictures<JunXianCfg>(&JunXianCfg::tubiao);
    expectPictures<ShiQiCfg>(&ShiQiCfg::icon);
    // `ditu` may be empty, and then `lujin` is checked in its place; the next line demands `lujin`
    // of every row.
    expectPictures<TeamLogoCfg>([](auto& logo) { return logo.ditu.empty() ? logo.lujin : logo.ditu; });
    expectPictures<TeamLogoCfg>(&TeamLogoCfg::lujin);
}

TEST_F(Content, NoTwoItemsShareAnIcon) {
    std::set<Int64> icons;
    // insert reports false for an icon already in the set, so the message names the later of the
    // two items.
    for (const DaoJbiaoCfg& item : rows<DaoJbiaoCfg>()) EXPECT_TRUE(icons.insert(item.icon).second) << item.id;
}

TEST_F(Content, EveryModelOfTheTablesExistsWithItsEffects) {
    expectModels<JianZhuLeiXingCfg>(&JianZhuLeiXingCfg::model_id);
    expectModels<FanRongDuLvLCfg>(&FanRongDuLvLCfg::waixing1);
    expectModels<MainZhuangShiWuCfg>(&MainZhuangShiWuCfg::model_id);
    expectModels<WuQiCfg>(&WuQiCfg::moxing);
    expectModels<WuQizuobiaoCfg>(&WuQizuobiaoCfg::model);
    expectModels<HangMuCfg>(&HangMuCfg::model_1);
    for (const MoXingCfg& model : rows<MoXingCfg>()) {
        // `isAnimation` serves as the rate: 0 looks for a picture, a number above 0 for frames.
        expectLook(model.path, model.isAnimation);
        for (const AvatarEffect& effect : model.effects) expectLook(effect.name, effect.rate);
    }
}

TEST_F(Content, EverySkinOfAMovingGroupExists) {
    for (const ZhuChengDongTaiCfg& group : rows<ZhuChengDongTaiCfg>())
        for (const String& skin : group.skins) expectLook(skin, group.isAnimation);
}

TEST_F(Content, EveryArmaturePlaysItsAnimationWithAllItsParts) {
    const std::pair<const char*, const char*> ANIMATIONS[] = {
        {"armature/shengjidonghua.ExportJson", "shengji"},
        {"armature/hangmuchuzheng.ExportJson", "chuzheng"},
        {"armature/zhandoukaishi.ExportJson", "zhandoukaishi"},
        {"armature/zhandoujiesuan04.ExportJson", "zhandoujiesuan"},
        {"armature/zhandoujiesuanshibai.ExportJson", "zhandoujiesuanshibai"},
        {"armature/zzz.ExportJson", "zzz"},
        {"armature/dianji.ExportJson", "dianji"},
        {"skeleton/mishu.json", "stand"}};
    for (const auto& [file, animation] : ANIMATIONS) {
        SCOPED_TRACE(file);
        bool over = false;
        const auto figure = put<Armature>(engine().scene(), {.file = file});
        // The callback writes to `over`, which lives for one round of the loop, so the figure is
        // removed before the round ends. An animation added to the list must last longer than the
        // half second waited here.
        figure->play(animation, Play::Once, [&over] { over = true; });
        wait(0.5);
        EXPECT_FALSE(over) << "an unknown animation is over at once";
        for (const auto& part : figure->children()) EXPECT_GT(part->width(), 0);
        figure->remove();
    }
}

}  // namespace
}  // namespace ovri
