/*
 * Holds what comes to the player's base and to one city: enemy alarms, friendly garrisons and
 * refugees, and follows up a successful move of the base. The request methods only send; the
 * handlers set up in registerBase() change the state when an answer or a push arrives. Lists of
 * alarms and garrisons replace what was held, while a refugee list only adds ids. The city
 * garrisons mean something only together with garrisonedCity, so whoever replaces the list must
 * set both.
 */
#include "ovri/core/requestOnce.h"
#include "ovri/manager/AudioManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/module/language.h"
#include "ovri/module/screens.h"
#include "ovri/net/Proto/Misc.h"
#include "ovri/util/placeText.h"

namespace ovri {
namespace {

constexpr int RELOCATION_SOUND = 3020;

// A time left of 0 withdraws the held alarms with the same atkerId and troopId. Other records are
// appended with the moment of receipt, which Alarm::left() needs.
void applyAlarm(std::vector<Alarm>& alarms, const AtkAlarmInfo& alarm) {
    if (alarm.timeLeft != 0) return alarms.push_back({alarm, now()});
    std::erase_if(alarms,
                  [&](const Alarm& held) { return held.atkerId == alarm.atkerId && held.troopId == alarm.troopId; });
}

bool hasLeft(const FriendGarrison& garrison) {
    return garrison.state == GARRISON_GONE;
}

/// In a city one player may have several troops.
void mergeCityGarrisons(std::vector<FriendGarrison>& held, std::span<const FriendGarrison> changes) {
    for (const FriendGarrison& changed : changes) {
        const auto isSame = [&](const FriendGarrison& other) {
            return other.id == changed.id && other.troopId == changed.troopId;
        };
        const auto known = std::ranges::find_if(held, isSame);
        // The departure of a garrison that is not held changes nothing.
        if (hasLeft(changed)) {
            if (known != held.end()) held.erase(known);
        } else if (known == held.end()) {
            held.push_back(changed);
        } else {
            std::ranges::replace_if(held, isSame, changed);
        }
    }
}

// Ids already held are skipped, because the list and the birth pushes may overlap: {4, 7} plus {7,
// 9} gives {4, 7, 9}.
void addRefugees(std::vector<UInt32>& refugees, std::span<const UInt32> ids) {
    for (const UInt32 id : ids) {
        if (std::ranges::count(refugees, id) == 0) refugees.push_back(id);
    }
}

}  // namespace

void WorldManager::registerBase() {
    addEvent<AtkAlarmRsp>([this](AtkAlarmRsp& reply) {
        _state.alarms.clear();
        for (const AtkAlarmInfo& alarm : reply.alarmList) _state.alarms.push_back({alarm, now()});
    });
    addEvent<AtkAlarmNotify>([this](AtkAlarmNotify& push) {
        for (const AtkAlarmInfo& alarm : push.alarmInfo) applyAlarm(_state.alarms, alarm);
    });

    addEvent<GarrisonListRsp>([this](GarrisonListRsp& reply) {
        if (reply.type == GARRISON_IN_BASE) return _state.garrisons.replace(reply.garrisonList);
        _state.cityGarrisons = reply.garrisonList;
        _state.garrisonedCity = reply.pos;
    });
    addEvent<GarrisonStateNotify>([this](GarrisonStateNotify& push) {
        if (push.type == GARRISON_IN_BASE) return _state.garrisons.merge(push.garrisonList, hasLeft);
        if (push.type == GARRISON_IN_CITY) {
            // Changes for another city are dropped, since merging them would mix two cities in one
            // list.
            if (push.pos == _state.garrisonedCity) mergeCityGarrisons(_state.cityGarrisons, push.garrisonList);
            return;
        }
        // A push with neither of the two types above replaces the list and its city outright.
        _state.cityGarrisons = push.garrisonList;
        _state.garrisonedCity = push.pos;
    });

    addEvent<BaseRelocateRsp>([this](BaseRelocateRsp& reply) {
        showKey("world_migrate_success", placeText(reply.pos));
        // The view goes to the position the server confirmed, not to the one that was asked for.
        changeScene(SceneId::World, WorldUtil::numToTile(static_cast<int>(reply.pos)));
        close("BagMod");
        playAudio(RELOCATION_SOUND);
    });

    addEvent<RefugeeListRsp>([this](RefugeeListRsp& reply) { addRefugees(_state.refugees, reply.refugeeList); });
    addEvent<RefugeeBornNotify>([this](RefugeeBornNotify& push) { addRefugees(_state.refugees, push.idList); });
    // The id goes only when the answer arrives, so until then the refugee stays in the list.
    addEvent<RefugeeRewardRsp>([this](RefugeeRewardRsp& reply) { std::erase(_state.refugees, reply.id); });
}

std::vector<FriendGarrison> WorldManager::getCityWarGarList(int cityPos) const {
    // std::cmp_equal compares by value across signedness, so a negative cityPos matches no city.
    // Any city but the last listed gives an empty list.
    return std::cmp_equal(cityPos, _state.garrisonedCity) ? _state.cityGarrisons : std::vector<FriendGarrison>();
}

void WorldManager::reqAlarmInfo() {
    request(AtkAlarmReq{});
}

void WorldManager::reqGarrisonInfo(GarrisonPlace gType, UInt32 pos) {
    request(GarrisonListReq{.type = gType, .pos = pos});
}

void WorldManager::reqSetGarrisonState(Int64 id, GarrisonState state, GarrisonPlace gType, UInt32 pos) {
    // Nothing is changed here; the new state arrives as a GarrisonStateNotify, which
    // registerBase() merges.
    requestOnce<GarrisonStateNotify>(
        SetGarrisonStateReq{.id = id, .state = static_cast<UInt16>(state), .type = gType, .pos = pos});
}

void WorldManager::reqRepatriateGarrison(Int64 id, GarrisonPlace gType, UInt32 pos) {
    requestOnce<GarrisonStateNotify>(RepatriateGarrisonReq{.id = id, .type = gType, .pos = pos});
}

void WorldManager::reqBaseRelocate(int position, Relocation useType) {
    // The enum's number goes over the wire, 0 for Gold and 1 for Item, so the order of Relocation
    // must stay.
    requestOnce<BaseRelocateRsp>(
        BaseRelocateReq{.pos = static_cast<UInt32>(position), .useType = static_cast<UInt16>(useType)}, ONE_AT_A_TIME);
}

void WorldManager::reqRefugeeList() {
    request(RefugeeListReq{});
}

void WorldManager::reqRefugeeReward(UInt32 id) {
    request(RefugeeRewardReq{.id = id});
}

}  // namespace ovri
