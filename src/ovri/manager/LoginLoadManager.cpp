/*
 * Sends a fixed list of requests at an even pace and meanwhile gets tables and the world map ready
 * for the city. beginLoad copies the steps that suit the player into `loadList`; a timer then runs
 * them by position, and each awaited reply moves the loading bar by the position of its step.
 * Timer and listeners both index into that list, so stop() ends them before it empties it.
 */
#include "ovri/manager/LoginLoadManager.h"

#include <ctime>

#include "engine/format.h"
#include "engine/log.h"
#include "engine/tables.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/ActivityManager.h"
#include "ovri/manager/ArmoryManager.h"
#include "ovri/manager/BagManager.h"
#include "ovri/manager/ChapterManager.h"
#include "ovri/manager/ChatManager.h"
#include "ovri/manager/CommanderListManager.h"
#include "ovri/manager/CommanderManager.h"
#include "ovri/manager/DiyManager.h"
#include "ovri/manager/FriendsManager.h"
#include "ovri/manager/InstallManager.h"
#include "ovri/manager/LoginManager.h"
#include "ovri/manager/MailManager.h"
#include "ovri/manager/MainManager.h"
#include "ovri/manager/RepackManager.h"
#include "ovri/manager/ResManager.h"
#include "ovri/manager/ResearchManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/ShipManager.h"
#include "ovri/manager/TaskManager.h"
#include "ovri/manager/TeamManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/module/loginModule/LoadingProgress.h"
#include "ovri/net/Proto/Bag.h"
#include "ovri/net/Proto/Chat.h"
#include "ovri/net/Proto/Commander.h"
#include "ovri/net/Proto/Invite.h"
#include "ovri/net/Proto/Option.h"
#include "ovri/net/Proto/Player.h"
#include "ovri/net/Proto/Troop.h"
#include "ovri/net/Proto/Weapon.h"
#include "ovri/platform/SDKManager.h"

namespace ovri {

struct LoadStep {
    enum class For { Everyone, LegionMembers };

    // A step without a code is run like the others and counts towards the length of the list, but
    // gets no listener, so it never moves the bar itself.
    std::optional<UInt16> rspCode;  // the reply that moves the bar
    // A plain function pointer, which only a lambda without captures converts to. So the table can
    // be a compile-time constant, and a step has to reach its manager through the<...>().
    void (*func)();
    For whom = For::Everyone;
};

namespace {

// Seconds between two steps. All 38 steps, as a legion member has them, take about 3 seconds.
constexpr double STEP_INTERVAL = 0.08;
// The bar starts its last stretch here: this load spreads the remaining 5 percent over its steps.
constexpr double FIRST_PERCENT = 95;
constexpr int FIRST_SEASONED_LEVEL = 5;

using enum LoadStep::For;

// clang-format off
constexpr LoadStep STEPS[] = {
    {ChapterListRsp::opcode,        [] { the<ChapterManager>().reqChapterList(); }},
    {BagInfoRsp::opcode,            [] { the<BagManager>().reqGetBagInfo(); }},
    {ProducerInfoRsp::opcode,       [] { the<ArmoryManager>().reqProduceList(); }},
    {ReformInfoRsp::opcode,         [] { the<RepackManager>().reqRepackList(); }},
    {WeaponInfoRsp::opcode,         [] { the<ArmoryManager>().reqWeaponInfo(); }},
    {WeaponPowerListRsp::opcode,    [] { the<ArmoryManager>().reqWeaponPowerList(); }},
    {WeaponFormationRsp::opcode,    [] { the<ArmoryManager>().reqWeaponFormation(); }},
    {WeaponDefInfoRsp::opcode,      [] { the<ArmoryManager>().reqDefenceInfo(); }},
    {TaskTroopRsp::opcode,          [] { the<WorldManager>().reqTaskTroop(); }},
    {GarrisonListRsp::opcode,       [] { the<WorldManager>().reqGarrisonInfo(); }},
    {TeamInviteInfoRsp::opcode,     [] { the<WorldManager>().reqTeamInviteInfo(); }},
    {CorpsHelpInfoRsp::opcode,      [] { the<TeamManager>().reqCorpsHelpInfo(); }},
    {MailInfoRsp::opcode,           [] { the<MailManager>().reqGetMailInfo(); }},
    {ReportBriefRsp::opcode,        [] { the<MailManager>().reqGetReportBriefInfo(); }},
    {std::nullopt,                  [] { the<ArmoryManager>().loadScoutReportInfo(); }},
    {ResearchListRsp::opcode,       [] { the<ResearchManager>().reqResearchList(); }},
    {ChatServerInfoRsp::opcode,     [] { the<ChatManager>().reqChatServerInfo(); }},
    {ChipSkillInfoRsp::opcode,      [] { the<CommanderManager>().reqChipSkillInfoReq(); }},
    {PlayerBuffInfoRsp::opcode,     [] { the<CommanderManager>().reqGetSkillBuffInfo(); }},
    {FriendsInfoRsp::opcode,        [] { the<FriendsManager>().reqGetFriendsInfo(); }},
    {TaskInfoRsp::opcode,           [] { the<TaskManager>().reqGetTaskInfo(); }},
    {TaskActiveInfoRsp::opcode,     [] { the<TaskManager>().reqTaskActiveInfoReq(); }},
    {CorpsInfoRsp::opcode,          [] { the<TeamManager>().reqCorpsInfoReq(); }, LegionMembers},
    {CorpsApplyListRsp::opcode,     [] { the<TeamManager>().reqCorpsApplyListReq(); }, LegionMembers},
    {DiyProductionInfoRsp::opcode,  [] { the<DiyManager>().DiyProductionInfoList(); }},
    {ShipInfoRsp::opcode,           [] { the<ShipManager>().reqShipInfo(); }},
    {AtkAlarmRsp::opcode,           [] { the<WorldManager>().reqAlarmInfo(); }},
    {RewardReminderInfoRsp::opcode, [] { the<MainManager>().reqRewardReminderInfoReq(); }},
    {GeneralInfoRsp::opcode,        [] { the<CommanderListManager>().GeneralInfoReq(); }},
    {SystemOptionInfoRsp::opcode,   [] { the<InstallManager>().systemOptionInfo(); }},
    {RefugeeListRsp::opcode,        [] { the<WorldManager>().reqRefugeeList(); }},
    {TaskCheckCompleteRsp::opcode,  [] { the<TaskManager>().reqTaskCheckCompleteReq(); }},
    {TopPlayerInfoRsp::opcode,      [] { the<RoleManager>().reqTopPlayerInfoReq(); }},
    {ActStateListRsp::opcode,       [] { the<ActivityManager>().reqActStateListReq(); }},
    {PlayerEnterMainRsp::opcode,    [] { the<LoginManager>().reqEnterMain(); }},
    {ProducerActiveInfoRsp::opcode, [] { the<ArmoryManager>().reqProducerActiveInfo(); }},
    {CorpsWelfareInfoRsp::opcode,   [] { the<TeamManager>().reqCorpselfareInfoReq(); }},
    {GeneralDrawPrizesRsp::opcode,  [] { the<CommanderListManager>().GeneralDrawPrizesReq(); }},
};
// clang-format on

/// What the city asks for in its first frame, which would be late if it had to read all of them.
constexpr std::string_view CITY_TABLES[] = {"languageconfig",     "MoXingCfg",  "ZhuChengDongTaiCfg", "ShiQiCfg",
                                            "MainZhuangShiWuCfg", "JunguanCfg", "HangMuzuobiaoCfg",   "WuQizuobiaoCfg",
                                            "VIPdengjiCfg",       "NanMinCfg",  "ActivityIconsCfg"};

// Looks the name up in the linked list of table kinds and gets the table just to have it read; the
// result is dropped. A name that matches no kind does nothing, so a misspelt entry in CITY_TABLES
// would go unnoticed.
void readTable(std::string_view name) {
    for (const TableKind* kind = TableKind::first(); kind; kind = kind->next) {
        if (kind->name == name) tables().get(*kind);
    }
}

void prepareWorldMap() {
    const std::clock_t begun = std::clock();
    the<WorldManager>().initZuoBiaoCfg();
    // Multiplying before dividing keeps the milliseconds in whole numbers: with 1,000,000 clocks
    // per second, 25,000 ticks are logged as 25 ms, where dividing first would give 0.
    logLine(join("initZuoBiaoCfg took ", (std::clock() - begun) * 1000 / CLOCKS_PER_SEC, " ms"));
}

}  // namespace

void LoginLoadManager::beginLoad() {
    // The role's data must be there before the load begins: the level decides on the audio, and
    // the membership in a legion on the steps.
    const auto& role = the<RoleManager>();
    if (role.getLevel() < FIRST_SEASONED_LEVEL) the<ResManager>().beginLoadAudio();
    // Must come before the steps are added. Otherwise a second load would append to the list of
    // the first, and the old listeners would go on answering with their old positions.
    stop();
    nextFrame("worldMap", prepareWorldMap);  // this one has tidied up after the loading
    the<WorldManager>().preLoadMap();  // the requests take longer, so the city's first picture finds its ground ready
    the<LoginManager>().reqServerTime();
    the<SDKManager>().sendPushInfo();

    // Steps that are left out close up the list, so positions differ between players: the request
    // to enter the city is step 35 of 38 for a legion member and step 33 of 36 for others.
    for (const LoadStep& step : STEPS) {
        if (step.whom == Everyone || role.isInGroup()) addLoadItem(step);
    }
    // The timer fires once for each step in the list, so its count never runs past the end. It has
    // to be started after the loop, when the size is final.
    every("LoadItem", STEP_INTERVAL, {.count = static_cast<int>(_state.loadList.size())},
          [this](const Tick& tick) { handleLoadItem(tick.count); });
}

void LoginLoadManager::stop() {
    cancel("LoadItem");
    // The class adds no listeners besides those of addLoadItem, so dropping all of them loses
    // nothing that a later load would not add again.
    removeAllEvents();
    _state = {};
}

void LoginLoadManager::addLoadItem(const LoadStep& step) {
    // The pointer stays good because STEPS has static storage; a step built on the fly could not
    // be passed here.
    _state.loadList.push_back(&step);
    if (!step.rspCode) return;
    // The position is read after the push, so it counts from 1, as the ticks of the timer do. It
    // is captured by value, since the list goes on growing.
    addEvent({EventKey{.opcode = *step.rspCode}}, [this, position = _state.loadList.size()] { onReply(position); });
}

void LoginLoadManager::handleLoadItem(int count) {
    // One table for each of the first 11 ticks spreads the reading over several frames instead of
    // halting one for all of them. From tick 12 on, only the requests are left.
    if (count <= std::ssize(CITY_TABLES)) readTable(CITY_TABLES[count - 1]);
    _state.loadList[count - 1]->func();
}

void LoginLoadManager::onReply(std::size_t position) {
    // Once the entry is granted, later replies no longer move the bar. The timer is left alone, so
    // the steps after the entry are still sent.
    if (_state.loadList[position - 1]->rspCode == PlayerEnterMainRsp::opcode) removeAllEvents();

    // Step 19 of 38 gives a share of 0.5 and thus 97.5 percent. The casts matter: in whole numbers
    // every step but the last would give 0.
    const double share = static_cast<double>(position) / static_cast<double>(_state.loadList.size());
    const double percent = FIRST_PERCENT + (100 - FIRST_PERCENT) * share;
    // Replies may come in another order than the requests. If step 19 has brought the bar to 97.5,
    // a late reply to step 10, worth about 96.3, must not pull it back.
    if (percent <= _state.percent) return;
    _state.percent = percent;
    dispatchEvent(EventName::LOGIN_UPDATE_PERCENT, {.percent = percent, .tips = LOADED_TIPS});
}

MANAGER(LoginLoadManager)

}  // namespace ovri
