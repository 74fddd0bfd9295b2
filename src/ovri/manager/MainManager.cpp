/*
 * Gathers what the main screen tells a player who comes back: waiting rewards, marked screens and
 * a report of the time away. Handlers fill _state from replies and pushes, and the getters only
 * read it. For the report, offlineStatDataReq() first decides from the last role and time whether
 * there was an absence at all; the reply then becomes an OfflineReport, whose amounts
 * getOffLineHeight() turns into bars.
 */
#include "ovri/manager/MainManager.h"

#include "engine/loop.h"
#include "ovri/core/requestOnce.h"
#include "ovri/data/GameDef.h"
#include "ovri/data/MainTables.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/screens.h"
#include "ovri/net/Proto/Player.h"
#include "ovri/util/findBy.h"

namespace ovri {
namespace {

constexpr int GATHERINGS_BAR = 6;
constexpr double BAR_STEP = 25, HIGHEST_BAR = 200;

OfflineReport reportOf(const OfflineStatDataRsp& reply) {
    const struct {
        OfflineEvent::Kind kind;
        Int64 count;
        // The valType that links an enemy to this tally. It is not the number of the kind:
        // ResourcesLost is kind 5 with type 6, MeritGained kind 6 with type 5.
        Int16 enemyType;
    } tallies[] = {
        {OfflineEvent::BaseAttacked, reply.baseBeAtkTimes, 1},
        {OfflineEvent::MineAttacked, reply.mineBeAtkTimes, 2},
        {OfflineEvent::PirateAttacked, reply.pirateBeAtkTimes, 3},
        {OfflineEvent::WeaponsLost, reply.weaponLostAmount, 4},
        {OfflineEvent::ResourcesLost, reply.resourceLostAmount, 6},
        {OfflineEvent::MeritGained, reply.junGongAdd, 5},
    };
    OfflineReport report{.produced = {reply.baoShi, reply.tie, reply.you, reply.tong, reply.gui, reply.fullMinedNum}};
    for (const auto& [kind, count, enemyType] : tallies) {
        // What did not happen gets no event, so the list may be empty.
        if (count <= 0) continue;
        OfflineEvent& event = report.events.emplace_back(OfflineEvent{kind, count});
        for (const OfflineEnemy& enemy : reply.enemys) {
            // If several enemies have this type, the last one stays.
            if (enemy.valType == enemyType) event.enemy = enemy;
        }
    }
    return report;
}

}  // namespace

void MainManager::registerAll() {
    addEvent<RewardReminderInfoRsp>([this](RewardReminderInfoRsp& reply) { _state.reminders = reply.rewardInfoList; });
    addEvent<RewardReminderDrawRsp>([this](RewardReminderDrawRsp& reply) {
        std::erase_if(_state.reminders, [&](const KeyInt32& reminder) { return reminder.key == reply.id; });
    });
    addEvent<OfflineStatDataRsp>([this](OfflineStatDataRsp& reply) {
        if (!_state.offline) _state.offline = reportOf(reply);
    });

    addEvent<FetchServerTimeRsp>([this] {
        // Moves the time forward while the main screen is open, so that an absence is measured
        // from the last such reply and not from the login.
        if (isOpen("MainMod")) _lastHere = now();  // a login asks for the time, too
    });

    // Other managers read the marks when they hear the same pushes.
    addEvent<ModuleRewardsAddNotify>(
        [this](ModuleRewardsAddNotify& push) { _state.markedScreens.insert(push.idList.begin(), push.idList.end()); },
        EventLevel::MAX_LEVEL);
    addEvent<ModuleRewardsDelNotify>(
        [this](ModuleRewardsDelNotify& push) {
            for (const UInt32 id : push.idList) _state.markedScreens.erase(id);
        },
        EventLevel::MAX_LEVEL);
    // The mark of the city war is that of one legion.
    addEvent(EventName::TEAM_CHANGE, [this] {
        // The old mark goes at once; a player who is in a legion then asks for the current marks,
        // and one without stays unmarked.
        _state.markedScreens.erase(GameDef::MOD_CITYWAR);
        if (the<RoleManager>().isInGroup()) reqModuleRewardsReq();
    });
}

void MainManager::reqRewardReminderInfoReq() {
    request(RewardReminderInfoReq{});
}

void MainManager::reqRewardReminderDrawReq(Int32 id) {
    requestOnce<RewardReminderDrawRsp>(RewardReminderDrawReq{id});
}

void MainManager::reqModuleRewardsReq() {
    request(ModuleRewardsReq{});
}

void MainManager::offlineStatDataReq() {
    constexpr double ABSENCE = 600;  // a lost connection is none
    const Int64 role = the<RoleManager>().getRoleId().value_or(0);
    // Must be worked out before the two fields are overwritten below. For the same role last noted
    // at 1000, a call at 1500 sends nothing and one at 1700 asks for the report; another role asks
    // in any case.
    const bool wasHere = _lastRole == role && now() - _lastHere < ABSENCE;
    _lastRole = role;
    _lastHere = now();
    if (!wasHere) request(OfflineStatDataReq{});
}

const KeyInt32* MainManager::getInfoObj(Int32 id) const {
    return findBy(_state.reminders, &KeyInt32::key, id);
}

double MainManager::getOffLineHeight(int index) const {
    if (!_state.offline || index < 1 || index > GATHERINGS_BAR) return 0;
    const Int64 count = std::max<Int64>(_state.offline->produced[index - 1], 0);
    // Gatherings grow by one step each, without the upper limit of the resource bars.
    if (index == GATHERINGS_BAR) return BAR_STEP * count;
    for (const LixianCfg& band : rows<LixianCfg>()) {
        // For a band with step 4 and span 2000, a count of 3000 gives 25 * 4 * 3000 / 2000 = 150.
        // The product starts with a double, so the division keeps its fraction.
        if (band.holds(count)) return std::min(BAR_STEP * band.step() * count / band.span(), HIGHEST_BAR);
    }
    // Reached when no band holds the count.
    return HIGHEST_BAR;
}

MANAGER(MainManager)

}  // namespace ovri
