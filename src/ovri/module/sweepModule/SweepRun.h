#pragma once

#include "engine/owner.h"
#include "ovri/module/sweepModule/SweepData.h"
#include "ovri/net/Proto/Fight.h"
#include "ovri/net/Proto/Weapon.h"

namespace ovri {

/// One fight of a sweep.
struct SweepFight {
    enum class Status { Running, Stopped, Finished };

    Status status = Status::Running;
    FightSweepRsp result;
    Int64 jinbi = 0, jingkuang = 0;  // what its repair cost in gold and in crystal
};

/// The loop of a sweep: countdown, fight and repair, until the limit, a defeat or a shortage. It starts by itself half
/// a second after it was made, and lives as long as the sweep window is open.
class SweepRun : public Owner {
public:
    static constexpr int FIGHT_LIMIT = 10;
    enum class Phase { Starting, Running, Stopped, Ended };

    /// `changed` follows every change of the phase, the countdown or the fights.
    SweepRun(SweepData order, Callback changed);

    /// No further fight is asked for. One that is under way still gets its repair.
    void stop();

    const SweepData& order() const { return _order; }
    Phase phase() const { return _phase; }
    const std::vector<SweepFight>& fights() const { return _fights; }
    /// The digit to show while it runs.
    int countdown() const { return std::max(_countdown, 1); }

private:
    void begin();
    void startCountdown();
    void requestFight();
    void onFightReply(const FightSweepRsp& reply);
    void onRepairReply(const SweepFixInjuredRsp& reply);
    void onError(UInt32 code);
    void end(const String& reason);
    void halt(Phase phase);

    SweepData _order;
    Callback _changed;
    Phase _phase = Phase::Starting;
    int _countdown = 0;
    std::vector<SweepFight> _fights;
    // How many fights have come so far. Replies name no fight; they come in the order of their requests.
    std::size_t _sent = 0, _answered = 0, _repaired = 0;
};

}  // namespace ovri
