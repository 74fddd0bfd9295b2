/*
 * Drives the sweep through timers and server replies. begin starts a countdown, at whose end
 * requestFight sends the army; onFightReply stores the result, asks for the repair and starts the
 * next countdown without waiting for it. onRepairReply may therefore come before or after the next
 * request. Three counters match replies to fights, with _repaired <= _answered <= _sent. Both stop
 * and end go through halt, which cancels the timers.
 */
#include "ovri/module/sweepModule/SweepRun.h"

#include "ovri/core/request.h"
#include "ovri/manager/ArmoryManager.h"
#include "ovri/manager/FightManager.h"
#include "ovri/manager/SweepManager.h"
#include "ovri/module/alert.h"
#include "ovri/module/language.h"
#include "ovri/net/Proto/Player.h"
#include "ovri/util/findBy.h"

namespace ovri {
namespace {

constexpr double START_DELAY = 0.5;
constexpr int COUNTDOWN_SECONDS = 3;
constexpr Int16 DEFEAT = 2;
enum RepairResult : Int32 { REPAIRED = 1, GOLD_SHORT, CRYSTAL_SHORT };

struct Shortage {
    UInt32 code;
    const char* key;
};

// Named apart from the table because a repair reply reports the same shortages through its result,
// not through an error code.
constexpr Shortage NO_CRYSTAL{10113, "sweep_no_crystal"}, NO_GOLD{10115, "sweep_no_gold"};
constexpr Shortage SHORTAGES[] = {NO_CRYSTAL, NO_GOLD, {10116, "sweep_no_energy"}, {10803, "sweep_no_attempts"}};

bool isHighLoss(const FightLoseUnit& loss) {
    return the<ArmoryManager>().isHighWeapon(loss.id);
}

}  // namespace

SweepRun::SweepRun(SweepData order, Callback changed) : _order(std::move(order)), _changed(std::move(changed)) {
    addEvent<FightSweepRsp>([this](FightSweepRsp& reply) { onFightReply(reply); });
    addEvent<SweepFixInjuredRsp>([this](SweepFixInjuredRsp& reply) { onRepairReply(reply); });
    addEvent<ErrCodeNotify>([this](ErrCodeNotify& refusal) { onError(refusal.code); });
    // A stop before this fires cancels it with the other timers, so the sweep then never begins.
    after("StartSweep", START_DELAY, [this] { begin(); });
}

void SweepRun::begin() {
    _phase = Phase::Running;
    the<SweepManager>().beginSweep();
    // The first fight is listed during its countdown, before it is requested.
    _fights.emplace_back();
    startCountdown();
}

void SweepRun::startCountdown() {
    _countdown = COUNTDOWN_SECONDS;
    every("countdown", 1, [this] {
        // Shows 3, 2 and 1, a second each; at 0 the timer ends and the fight is requested.
        if (--_countdown > 0) return _changed();
        cancel("countdown");
        requestFight();
    });
    _changed();
}

void SweepRun::requestFight() {
    Formation army = Formation::of(the<ArmoryManager>().getSweepUnitList(_order.unitList));
    if (army.fightUnits().empty()) return end(getLang("sweep_no_units"));
    // The smaller size bounds the copy, since the order may name more or fewer generals than the
    // army has slots.
    std::copy_n(_order.generalUnitList.begin(), std::min(_order.generalUnitList.size(), army.generals.size()),
                army.generals.begin());
    // Not through FightManager: no replay follows that would end its hold on tips and effects.
    request(FightReq{.type = static_cast<UInt16>(FightType::Sweep),
                     .id = _order.id,
                     .fightUnit = army.fightUnits(),
                     .generalUnitList = army.generalUnits(),
                     .shipIndex = static_cast<Int16>(_order.shipIndex)});
    // Never shortens the list, which holds at most one fight beyond those sent. If the repair of
    // fight 1 came in time, fight 2 is already listed and stays as it is.
    _fights.resize(++_sent);  // the last repair, which announces this fight, may be late
    _changed();
}

void SweepRun::onFightReply(const FightSweepRsp& reply) {
    // Nothing is awaited, so the reply belongs to no fight of this run.
    if (_answered == _sent) return;
    SweepFight& fight = _fights[_answered++];
    fight.result = reply;
    // Asked for before any of the checks, so a defeat, the limit or a stop does not leave the
    // losses unrepaired.
    request(SweepFixInjuredReq{.isUseGoldRepair = _order.isJinbiReapir});

    if (reply.result == DEFEAT) return end(getLang("sweep_defeat"));
    const bool highLoss = std::ranges::any_of(reply.atkerLoseUnit, isHighLoss);
    if (highLoss || !the<ArmoryManager>().hasSweepUnits(_order.unitList)) {
        fight.status = SweepFight::Status::Finished;
        return end(highLoss ? getLang("sweep_high_losses") : getLang("sweep_no_units"));
    }
    if (_sent == FIGHT_LIMIT) return end(getLang("sweep_complete", FIGHT_LIMIT));
    // After a stop the result is kept but no countdown follows; the repair reply then redraws the
    // list.
    if (_phase == Phase::Running) startCountdown();
}

void SweepRun::onRepairReply(const SweepFixInjuredRsp& reply) {
    if (_repaired == _answered) return;
    SweepFight& fight = _fights[_repaired++];
    fight.status = SweepFight::Status::Finished;
    if (reply.result == REPAIRED) {
        fight.jinbi = reply.costJinBi;
        fight.jingkuang = reply.costJingKuang;
    }
    // Once the sweep is over, a late reply still records its costs but raises no alert about a
    // shortage and lists no new fight.
    if (_phase == Phase::Running) {
        if (reply.result == GOLD_SHORT) return end(getLang(NO_GOLD.key));
        if (reply.result == CRYSTAL_SHORT) return end(getLang(NO_CRYSTAL.key));
        // Holds only if the next fight was not requested yet. The new entry may move the others in
        // memory, so fight must not be used after it.
        if (_repaired == _fights.size()) _fights.emplace_back();
    }
    _changed();
}

void SweepRun::onError(UInt32 code) {
    // Codes outside the table are ignored and the sweep goes on.
    if (const Shortage* shortage = findBy(SHORTAGES, &Shortage::code, code)) end(getLang(shortage->key));
}

void SweepRun::stop() {
    for (SweepFight& fight : _fights) {
        // A fight still under way turns to Finished later, when its repair is answered.
        if (fight.status == SweepFight::Status::Running) fight.status = SweepFight::Status::Stopped;
    }
    halt(Phase::Stopped);
}

void SweepRun::end(const String& reason) {
    // Halting comes first, so no countdown runs on behind the alert.
    halt(Phase::Ended);
    showAlert({.type = "SweepModule:sureSweep", .text = reason, .mode = AlertMode::OK});
}

void SweepRun::halt(Phase phase) {
    _phase = phase;
    cancelAllTimers();
    the<SweepManager>().stopSweep();
    _changed();
}

}  // namespace ovri
