#pragma once

#include "ovri/manager/BaseManager.h"
#include "ovri/manager/Formation.h"

namespace ovri {

/// The `type` of a FightReq.
enum class FightType { Stage = 1, Sweep = 2, LegionCopy = 4 };

struct FightState {
    bool fighting = false;
    bool scripted = false;
    bool stopFightSound = false;
    int holds = 0;
};

/// Starts the fights of the campaign and knows whether one is under way. Until it is over, nothing may give its outcome
/// away. The reply is left to those who asked.
class FightManager : public Manager<FightState> {
public:
    void reqFight(Int64 stageId, const Formation& army, FightType type = FightType::Stage);
    /// For the tutorial, which shows the fight itself.
    void reqScriptedFight(Int64 stageId, const Formation& army);
    bool isScripted() const { return _state.scripted; }
    /// The picture on which a stage is fought, or a fight without one.
    static String battlefield(Int64 stageId = 0);

    /// From a fight request until the fight screen has closed, or the server has refused or not answered, and while a
    /// GainHold lives.
    bool isFighting() const { return _state.fighting || _state.holds > 0; }
    void setFighting(bool fighting) { _state.fighting = fighting; }

    /// Set once the result is on the screen: the rounds that go on behind it are silent and still.
    bool isStopFightSound() const { return _state.stopFightSound; }
    void setStopFightSound(bool stop) { _state.stopFightSound = stop; }

private:
    friend class GainHold;

    void registerAll() override;
    void callOff();
    /// Returns what ends the hold.
    Callback beginHold();
};

}  // namespace ovri
