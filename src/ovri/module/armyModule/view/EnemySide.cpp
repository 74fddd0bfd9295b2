/*
 * Fills the upper part of a formation page once, in the constructor, by page and kind of target: a
 * hint for plans, the troop of a stage, or what is known about a target on the world map. The
 * paths end either in showTroop, which makes a cell and an icon for each slot, or in putNote,
 * which puts a plate with two lines of text. Later calls only switch the cells between units and
 * generals, or show and hide the note about an absent troop.
 */
#include "ovri/module/armyModule/view/EnemySide.h"

#include "ovri/manager/ArmoryManager.h"
#include "ovri/manager/ChapterManager.h"
#include "ovri/manager/LoginManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/module/armyModule/cell/ArmyCell.h"
#include "ovri/module/armyModule/cell/ArmyJiangLingIcon.h"
#include "ovri/module/armyModule/panel/BattleRewardReviewPanel.h"
#include "ovri/module/armyModule/view/slotPlace.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/language.h"
#include "ovri/util/findBy.h"
#include "widgets/UIRichText.h"

namespace ovri {
namespace {

constexpr double FIRST_SLOT_X = 240, ICON_SCALE = 0.8, ICON_PITCH = 45;
// In the units of serverTime(): a report sent at 1000 still counts at 1599 and no longer at 1600.
constexpr double SCOUT_REPORT_LIFE = 600;

}  // namespace

EnemySide::EnemySide(const Options& options) : Node({.width = options.width, .height = options.height}) {
    const ArmyData& target = options.target;
    if (options.page == ArmyPage::Plans) showCaption(target.enemyType);
    if (options.page == ArmyPage::Attack && target.isStage()) showStage(target);
    // Of the attack targets only marches get past this line; a stage has been dealt with above,
    // and other pages show nothing more here.
    if (options.page != ArmyPage::Attack || !target.isMarch()) return;
    target.enemyType == EnemyType::Garrison ? showAlly(target.name) : showWorldTarget(target.targetXY);
}

void EnemySide::showStage(const ArmyData& stage) {
    put<UIPushButton>(*this, {.name = "rewards",
                              .skin = "image/budui/btn_reward.png",
                              .x = 52,
                              .fromTop = 104,
                              .click = [id = stage.battleId] { BattleRewardReviewPanel::show(id); }});
    // The units of a legion copy come with the target, those of other stages are looked up by
    // battle id. No generals are passed on for either.
    const bool isCopy = stage.enemyType == EnemyType::LegionCopy;
    showTroop(isCopy ? stage.unitList : ChapterManager::getBattleMonster(stage.battleId), {});
}

void EnemySide::showWorldTarget(Int32 position) {
    const ScoutRecord* report = the<ArmoryManager>().getScoutReportInfo(position);
    // A fresh report goes before all else, even at a mine held by the player's own legion.
    if (report && serverTime() - report->sendTime < SCOUT_REPORT_LIFE)
        return showTroop(report->unitList, report->generalList);
    const auto& world = the<WorldManager>();
    const MapMineData* mine = world.getMineData(position);
    const Int64 legion = the<RoleManager>().getGroupId();
    // Without the test for 0, a player in no legion would count as a comrade at a mine whose
    // groupId is 0 as well.
    if (mine && !mine->idList.empty() && legion != 0 && mine->groupId == legion)
        return putNote(getLang("troop_comrades"), getLang("troop_comrades_desc"), {420, -10});
    put<Picture>(*this, {.file = "image/budui/unscouted.png", .x = 420, .y = 36});
    // A scout in the war learns who defends the city, and not with what.
    if (const CityMapInfo* city = world.getCityInfoByPos(position); city && city->isAct != 0)
        return putNote(getLang("troop_city"), getLang("troop_city_desc"), {420, -52});
    putNote(getLang("troop_zhencha_unknown"), getLang("troop_zhencha_unknown_desc"), {420, -52});
}

void EnemySide::showAlly(const String& name) {
    putNote(getLang("troop_garrison", verbatim(name)), getLang("troop_garrison_desc"), {420, -10});
}

void EnemySide::showTroop(std::span<const WeaponUnit> units, std::span<const GeneralUnit> generals) {
    const Formation enemy = Formation::of(units);
    for (int slot = 1; slot <= Formation::SLOTS; ++slot) {
        // The generals may come in any order and with gaps. A slot without one gets a default
        // GeneralUnit, so that its cell and icon are made all the same.
        const GeneralUnit* leader = findBy(generals, &GeneralUnit::location, static_cast<UInt16>(slot));
        const GeneralUnit general = leader ? *leader : GeneralUnit{};
        const Point at = slotPlace(slot, true);
        // Enemy locations follow on from the player's, so slot 1 becomes SLOTS + 1, while the
        // stacks count from 0. The negated height as z puts a lower slot in front of a higher one.
        _cells.push_back(put<ArmyCell>(*this, {.location = Formation::SLOTS + slot,
                                               .weaponId = enemy.stacks[slot - 1].id,
                                               .amount = enemy.stacks[slot - 1].amount,
                                               .generalId = general.id,
                                               .quality = general.qual,
                                               .x = FIRST_SLOT_X + at.x,
                                               .y = at.y,
                                               .z = -at.y}));
        _cells.back()->raiseCaption();
        // The icons form a row in slot order: slot 1 stands at 45 - 14 = 31, slot 2 at 76.
        put<ArmyJiangLingIcon>(*this, {.slot = slot,
                                       .isEnemy = true,
                                       .generalId = general.id,
                                       .quality = general.qual,
                                       .x = ICON_PITCH * slot - 14,
                                       .fromTop = 30})
            ->setScale(ICON_SCALE);
    }
}

void EnemySide::showCaption(EnemyType enemyType) {
    const Point at{width() / 2, height() - 75};  // above the line of tips
    if (enemyType == EnemyType::Arena) return putNote("参加竞技不会损失部队", "(死兵率：0%)", at);
    if (enemyType == EnemyType::WorldBoss) return putNote("世界boss战斗不会损失部队", "(死兵率：0%)", at);
    putNote("保存的阵型可直接调用", "点击方案一按钮，切换方案", at);
}

void EnemySide::putNote(const String& title, const String& detail, Point at) {
    constexpr Size PLATE{330, 70};
    const auto plate = put<Picture>(*this, {.file = "image/budui/note_plate.png",
                                            .stretch = true,
                                            .x = at.x,
                                            .y = at.y,
                                            .width = PLATE.width,
                                            .height = PLATE.height});
    // The text is centred at 165 and gets a width of 306, which leaves 12 free on either side.
    const double middle = PLATE.width / 2, room = PLATE.width - 24;
    put<Text>(plate, {.text = title, .style = Text::GOLD, .align = Align::Centre, .x = middle, .y = 48, .width = room});
    put<Text>(plate, {.text = detail, .align = Align::Centre, .x = middle, .y = 21, .width = room});
}

void EnemySide::showAbsence(bool isAbsent) {
    if (isAbsent && !_absence) {
        constexpr double BELOW_TABS = 46;
        // Usually a little below the middle; in a box less than 72 high the second limit wins, so
        // a height of 60 gives min(20, 14) = 14.
        const double y = std::min(height() / 2 - 10, height() - BELOW_TABS);
        putNote(getLang("troop_none"), getLang("troop_none_desc"), {width() / 2, y});
        // Relies on putNote adding just the plate to this node, with the texts inside it: the last
        // child is then the whole note. It is made at the first need and kept.
        _absence = children().back();
    }
    if (_absence) _absence->setVisible(isAbsent);
}

void EnemySide::showJiangLing(bool on) {
    for (const auto& cell : _cells) cell->showJiangLing(on, false);
}

}  // namespace ovri
