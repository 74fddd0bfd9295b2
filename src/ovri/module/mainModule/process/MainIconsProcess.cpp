/*
 * Keeps the counts on the main screen's icons up to date, and answers a few events with a window
 * or a message. The count functions read the managers afresh and set a whole number, not a
 * difference, so a repeated notice does not count twice. Icons are found by name in
 * MainIconsManager, and a count for one that isn't there is dropped. That is why
 * ALLICONS_ADDCHILD_DONE, sent by the bottom bar once its icons are entered, runs the counts again
 * and sets the actions.
 */
#include "ovri/module/mainModule/process/MainIconsProcess.h"

#include <numeric>

#include "ovri/core/addEvents.h"
#include "ovri/data/GameDef.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/ArmoryManager.h"
#include "ovri/manager/BagManager.h"
#include "ovri/manager/ChapterManager.h"
#include "ovri/manager/CommanderManager.h"
#include "ovri/manager/EquipManager.h"
#include "ovri/manager/FightManager.h"
#include "ovri/manager/FriendsManager.h"
#include "ovri/manager/MailManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/TaskManager.h"
#include "ovri/manager/TeamManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/module/TabData.h"
#include "ovri/module/armyModule/ArmyData.h"
#include "ovri/module/chapterModule/BattleData.h"
#include "ovri/module/common/manager/ModuleOpenCheckManager.h"
#include "ovri/module/common/view/MainIconCell.h"
#include "ovri/module/language.h"
#include "ovri/module/mainModule/MainEventData.h"
#include "ovri/module/mainModule/MainIconsManager.h"
#include "ovri/module/mainModule/hub.h"
#include "ovri/module/screens.h"
#include "ovri/net/Proto/Misc.h"
#include "ovri/net/Proto/Player.h"

namespace ovri {
namespace {

using namespace IconConst;

constexpr int WEAPON_SKILLS_TAB = 2;

MainIconCell* iconNamed(std::string_view name) {
    return the<MainIconsManager>().getIconObj(name);
}

void setCount(std::string_view name, Int64 count) {
    if (MainIconCell* icon = iconNamed(name)) icon->setStackValue(count);
}

void setAction(std::string_view name, Callback action) {
    if (MainIconCell* icon = iconNamed(name)) icon->onIconClickCallBack(std::move(action));
}

void countChips() {
    const auto& bag = the<BagManager>();
    // Counts stacks, not chips, so a stack of 20 adds 1; an item without a table row is passed
    // over.
    const Int64 chips = std::ranges::count_if(bag.getBaseBagData(), [&](const auto& stack) {
        auto* item = bag.getItemConfig(stack.second.itemId);
        return item && item->itemType == DaoJbiaoCfg::Kind::SkillChip;
    });
    auto& commander = the<CommanderManager>();
    commander.checkAuraActive();
    const auto& auras = commander.getWeaponAuraCanActive();
    // The numbers for auras that can be activated are added to the stacks: 3 stacks and values of
    // 1, 0 and 2 make 6.
    setCount(SKILL_CHIP_ICON, std::reduce(auras.begin(), auras.end(), chips));
}

void countBag() {
    setCount(BAG_ICON, the<BagManager>().getBaseBagStackNum());
    // The chips lie in the same bag, so whatever changes the bag can change their count too.
    countChips();
}

void countMail() {
    setCount(MAIL_ICON, the<MailManager>().getEMailWDtotal());
}

void countFriends() {
    setCount(SOCIAL_ICON, the<FriendsManager>().getHasWishNum());
}

void countTasks() {
    const auto& tasks = the<TaskManager>();
    setCount(TASK_ICON, tasks.getRewardsNum() + tasks.getActiveRewardsNum());
}

void countParts() {
    setCount(EQUIP_ICON, the<EquipManager>().getBetterNum());
}

void countChapters() {
    const auto& chapters = the<ChapterManager>();
    // Until the first chapter is passed the icon's count is left as it is, not set to 0.
    if (chapters.isFirstChapterPass()) setCount(COPY_ICON, chapters.getChapterLeftCount());
}

void countArmy() {
    setCount(ARMY_ICON,
             the<WorldManager>().getTaskTroopSize() + std::ssize(the<ArmoryManager>().getInjureWeaponData()));
}

/// Outside a legion its icon leads to the founding of one, and whatever waits there must wait on.
void countLegion() {
    if (!the<RoleManager>().isInGroup()) return setCount(TEAM_ICON, 0);
    const auto& team = the<TeamManager>();
    const auto post = the<RoleManager>().record().junTuanPos;
    const bool leads = post == GameDef::CORPS_POS_1 || post == GameDef::CORPS_POS_2;
    // The last two terms count only for the posts CORPS_POS_1 and CORPS_POS_2; other members see
    // the first two alone.
    setCount(TEAM_ICON, team.checkCityWarRed() + team.copyRed() + (leads ? team.getApplyNum() + team.getHasFuli() : 0));
}

void countLegionAndItsWindow() {
    countLegion();
    the<TeamManager>().checkTeamTotalRed();
}

void openCampaign() {
    if (the<ChapterManager>().isFirstChapterPass()) return open("ChapterMod");
    // Until the first chapter is passed, the tap skips the chapter window and goes straight to the
    // battle of chapter 1.
    open("BattleMod", BattleData{.chapterId = 1, .isFromGuild = true});
}

/// On the tab that has something to tell: troops on their way, else units to repair.
void openArmy() {
    // Troops on their way win over repairs if there are both; with neither, the window opens
    // without a tab being named.
    if (the<WorldManager>().getTaskTroopSize() > 0) return open("ArmyMod", ArmyData{.tabId = ArmyData::TASKS});
    if (the<ArmoryManager>().getInjureWeaponData().empty()) return open("ArmyMod");
    open("ArmyMod", ArmyData{.tabId = ArmyData::REPAIR});
}

void fillIcons() {
    // countChips is not listed because countBag calls it.
    for (const auto count :
         {countBag, countMail, countFriends, countTasks, countParts, countChapters, countArmy, countLegion})
        count();
    setAction(TEAM_ICON, [] { the<ModuleOpenCheckManager>().checkTeamMod(); });
    setAction(COPY_ICON, openCampaign);
    setAction(ARMY_ICON, openArmy);
    setAction(SKILL_CHIP_ICON, [] { open("CommanderMod", TabData{WEAPON_SKILLS_TAB}); });
}

}  // namespace

void MainIconsProcess::registerAll() {
    using namespace EventName;

    addEvent(ALLICONS_ADDCHILD_DONE, fillIcons);
    addEvents<BagChangeNotify>(*this, countBag);
    addEvents<WeaponInfoNotify, ChipAuraActivateRsp>(*this, countChips);
    // Replies about fight and scout reports are listed with the mail's own, so that they renew the
    // mail count as well.
    addEvents<SendMailRsp, ReadMailRsp, DelMailRsp, MailInfoNotify, MailDelNotify, GetAllAttachmentRsp,
              ReportFightInfoRsp, ReportScoutInfoRsp, ReportBriefNotify, ReportReadAllRsp, ReportDeleteRsp>(*this,
                                                                                                            countMail);
    addEvents<FriendsGetWishRsp, FriendsWishNotify, FriendsZeroRefreshNotify>(*this, countFriends);
    addEvents<TaskInfoRsp, TaskCompleteRsp, TaskInfoNotify, TaskActiveInfoRsp, TaskActiveInfoNotify,
              TaskActiveRewardRsp>(*this, countTasks);
    addEvent<TimeTriggerNotify>([](TimeTriggerNotify& push) {
        // Only the trigger with hours 0 renews the task count; the others are ignored.
        if (push.hours == 0) countTasks();
    });
    addEvent(EQUIP_MAIN_ICON_NUM_CHANGE, countParts);
    addEvents<ChapterCountRsp, ChapterCountNotify>(*this, countChapters);
    addEvent({UPDATE_CHAPTER_COUNTER, MAIN_ROLELEVEL_CHANGE}, countChapters);  // a level may open a chapter
    addEvents<TaskTroopNotify, FixInjuredRsp, SweepFixInjuredRsp, WeaponInjuredNotify>(*this, countArmy);
    addEvents<CorpsProcessApplyRsp, CorpsApplyListRsp, CorpsApplyNotify, CorpsQuitRsp, CorpsDemiseChiefRsp,
              CorpsKickoutNotify, CorpsWelfareReceiveRsp>(*this, countLegion);
    addEvent({UPDATE_TEAM_FULI, TEAM_CHANGE}, countLegion);
    // Besides the icon's count these also run checkTeamTotalRed, which countLegion alone leaves
    // out.
    addEvents<ModuleRewardsAddNotify, ModuleRewardsDelNotify, CorpsCopyRewardNotify, CorpsCopyCounterRsp,
              CorpsCopyGetAllRewardRsp>(*this, countLegionAndItsWindow);
    addEvent(UPDATE_CORPS_COUNTER, countLegionAndItsWindow);

    addEvent(ROLE_LEVEL_CHANGE, [](Int64 level) {
        // A level gained during a fight opens nothing here and is not kept for later. If the
        // window is still open from the level before, it is reloaded with the new one.
        if (!the<FightManager>().isFighting()) open("RoleLevelChangeMod", static_cast<int>(level), IfOpen::Reload);
    });
    addEvent(FRD_ACTIVE_LEVEL, [](Int64 level) { showKey("commander_frdChange_tips", level); });
    addEvent(JUNXIAN_LEVEL_CHANGE,
             [](Int64 rank) { showKey("commander_10016", the<RoleManager>().getGradeName(static_cast<int>(rank))); });
    addEvent(SWALLOW_ICON, [](const IconSwallowData& order) {
        // param1 names the icon; 0 in param2 makes it swallow touches, and any other value stops
        // it from doing so.
        if (MainIconCell* icon = iconNamed(order.param1)) icon->setTouchSwallow(order.param2 == 0);
    });
}

}  // namespace ovri
