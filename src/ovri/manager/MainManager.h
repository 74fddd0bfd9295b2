#pragma once

#include <array>
#include <set>

#include "ovri/manager/BaseManager.h"
#include "ovri/net/Proto/Misc.h"

namespace ovri {

/// One kind of thing that happened while the player was away.
struct OfflineEvent {
    enum Kind { BaseAttacked = 1, MineAttacked, PirateAttacked, WeaponsLost, ResourcesLost, MeritGained };

    Kind key = BaseAttacked;
    Int64 value = 0;
    std::optional<OfflineEnemy> enemy;  // who had the largest share in it
};

struct OfflineReport {
    std::array<Int64, 6> produced{};  // the five resources in the order of their bar, then the gatherings completed
    std::vector<OfflineEvent> events;
};

struct MainState {
    std::vector<KeyInt32> reminders;
    std::set<Int64> markedScreens;
    std::optional<OfflineReport> offline;
};

/// What the main screen reminds the player of: rewards that wait, screens with a red dot, and the time away.
class MainManager : public Manager<MainState> {
public:
    void reqRewardReminderInfoReq();
    void reqRewardReminderDrawReq(Int32 id);
    void reqModuleRewardsReq();
    /// Asks for the report of the time away, unless the player has only been reconnected.
    void offlineStatDataReq();

    const std::vector<KeyInt32>& getRewardInfo() const { return _state.reminders; }
    const KeyInt32* getInfoObj(Int32 id) const;

    /// Whether the server has marked the screen of that id.
    bool getModOpTips(int screenId) const { return _state.markedScreens.contains(screenId); }

    /// The first report of this login.
    const std::optional<OfflineReport>& getOffLineData() const { return _state.offline; }
    /// Of bar 1 to 6 in the chart of that report; 0 for a bar that it does not have.
    double getOffLineHeight(int index) const;

private:
    void registerAll() override;

    // Who played last, and until when. A relogin keeps them.
    Int64 _lastRole = 0;
    double _lastHere = 0;
};

}  // namespace ovri
