#pragma once

#include "ovri/data/GameDef.h"
#include "ovri/event/EventName.h"
#include "ovri/net/Proto/Map.h"
#include "ovri/net/Proto/Troop.h"
#include "ovri/util/TimeLeft.h"

// The server's records as the WorldManager keeps them, and what its events carry.

namespace ovri {

/// Player and team: a march's name.
using MarchKey = std::pair<Int64, Int64>;

/// An army in motion, anybody's. One that goes to the world boss has the type TROOP_WORLD_BOSS and the team 0.
struct WorldMarch : XingJunInfo {
    double time = 0;       // of its receipt, on the device's clock
    bool isFake = false;   // made by the tutorial
    bool pause = false;    // such a one may stand still
    double delayTime = 0;  // and keep the aircraft of its battle waiting

    MarchKey key() const { return {playerId, teamId}; }
    TimeLeft left() const { return TimeLeft::from(remainTime, time); }
};

inline std::vector<WorldMarch> asMarches(std::span<const XingJunInfo> records) {
    std::vector<WorldMarch> marches;
    for (const XingJunInfo& record : records) marches.push_back({record});
    return marches;
}

/// An enemy troop that is marching on the player.
struct Alarm : AtkAlarmInfo {
    double receiveTime = 0;  // on the device's clock

    TimeLeft left() const { return TimeLeft::from(timeLeft, receiveTime); }
};

/// The `state` of a garrison.
enum GarrisonState : Int16 { GARRISON_STANDING_BY, GARRISON_DEFENDING, GARRISON_GONE };
/// Where garrisons stand: the `type` of their messages.
enum GarrisonPlace : Int16 { GARRISON_IN_BASE, GARRISON_IN_CITY };

/// DELETE_XING_JUN
struct EndedMarches {
    std::vector<WorldMarch> marches;
    FIELDS(marches)
};

/// WORLD_BOSS_DELETE_XING_JUN; it may list none.
struct EndedBossMarches {
    std::vector<WorldMarch> marches;
    FIELDS(marches)
};

/// PAN_TO_WILD_POS
struct WildPan {
    int pos = 0;
    double moveTime = 0.3;
    FIELDS(pos, moveTime)
};

namespace EventName {
/// As TO_VIEW_WILD_POS, but the camera travels there. SCENE_MOVE_COMPLETE tells of its arrival.
inline constexpr Event<WildPan> PAN_TO_WILD_POS{"PAN_TO_WILD_POS"};
/// The WorldManager has taken in marches that no server has told of.
inline constexpr Event<std::vector<XingJunInfo>> MARCHES_STAGED{"MARCHES_STAGED"};
}  // namespace EventName

}  // namespace ovri
