/*
 * Runs a fight's replay on named timers. doLoad() turns the data into a script and puts the field;
 * half a second later initBattle() adds headers and units and sets the timers for the introduction
 * and the first round. From there playNextRound() sets its own timer after each round it could
 * show, until the script runs out and the result follows. The jump key cuts this short. What the
 * steps share lies in _replay, which doUnLoad() replaces as a whole after it has cancelled the
 * timers.
 */
#include "ovri/module/fightModule/FightModule.h"

#include <algorithm>

#include "ovri/event/EventName.h"
#include "ovri/manager/AudioManager.h"
#include "ovri/manager/FightManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/fightModule/CarrierStrike.h"
#include "ovri/module/fightModule/FightGround.h"
#include "ovri/module/fightModule/FightPlayerView.h"
#include "ovri/module/fightModule/FightResultUI.h"
#include "ovri/module/fightModule/fightEffects.h"
#include "ovri/module/language.h"
#include "ovri/world/manager/AirEffectManager.h"
#include "widgets/UIPushButton.h"

namespace ovri {
namespace {

enum Z { FIELD_Z = -10, STRIKE_Z = 20, WEATHER_Z = 100, HEADER_Z, VERSUS_Z, RESULT_Z = 110 };

constexpr Size FIELD{640, 1136};
constexpr double GROUND_Z = -100;
constexpr double VERSUS_FROM_TOP = 452;
constexpr Int64 DRUMS_SOUND = 2001, VERSUS_SOUND = 3061, BATTLEFIELD_SOUND = 3071;

/// A carrier is called while the round before it is still dying down.
constexpr double STRIKE_LEAD = 1;
constexpr double SHORTEST_ROUND = 0.1;

}  // namespace

void FightModule::registerAll() {
    addEvent(MAP_SHAKE, [this](double amplitude) { shake(amplitude); });
}

void FightModule::doLoad(const LoadData& data) {
    const auto* fight = data.as<FightData>();
    // Data of another type closes the screen before anything is put on it or any timer is set.
    if (!fight) return close();
    _replay = {.script = FightScript(*fight, the<RoleManager>().getRoleId()), .isReport = fight->isReport};

    putField(fight->zhanyiId);
    _replay.skipKey = put<UIPushButton>(_root, {.name = "jump",
                                                .text = "跳过战斗",
                                                .skin = BUTTON_RED,
                                                .size = ButtonSize{140, 56, 24},
                                                .x = display::width() - 80,
                                                .y = 60,
                                                .click = [this] { onJump(); }});
    // The key appears at 1.5 seconds, a second after initBattle() is due, so it is not on offer
    // while the field is still empty.
    _replay.skipKey->setVisible(false);
    after("jumpBtn", 1.5, [this] { _replay.skipKey->setVisible(true); });
    after("initBattle", 0.5, [this] { initBattle(); });
    // A report ends with a mere word, so it has no result window to prepare.
    if (!fight->isReport) FightResultUI::preload(_replay.script.outcome);

    if (!fight->isReport) the<FightManager>().setFighting(true);  // an arena's too, whose request holds nothing back
    the<FightManager>().setStopFightSound(false);
    the<AirEffectManager>().setContainer(_root, WEATHER_Z);
    dispatchEvent(EventName::WORLD_RANDOM_AUDIO_CHANGE, false);
}

void FightModule::doUnLoad(const LoadData& /*data*/, Unload /*reason*/) {
    the<AudioManager>().stopAudio(BATTLEFIELD_SOUND);
    the<AirEffectManager>().setContainer();
    // The timers must go before _replay is emptied: playerVs(), for one, would otherwise reach for
    // headers that are no longer there.
    cancelAllTimers();
    _root->stopAll();
    // A shake that is stopped halfway leaves the root off its place, and the next fight would
    // begin there.
    _root->setPosition({});
    _root->removeChildren();
    _replay = {};
    dispatchEvent(EventName::WORLD_RANDOM_AUDIO_CHANGE, false);
}

void FightModule::putField(int stageId) {
    // The field keeps its size and is centred on the display. On one of 640 by 960 its corner lies
    // at (0, -88), so 88 are cut off at the top and at the bottom.
    const Point middle = FIELD.centre(), corner = display::centre() - middle;
    _replay.field = put<Node>(_root, {.name = "field", .x = corner.x, .y = corner.y, .z = FIELD_Z});
    _replay.field->setSize(FIELD);  // the numbers of the hits keep within it
    put<FightGround>(_replay.field, {.stageId = stageId, .x = middle.x, .y = middle.y, .z = GROUND_Z});
}

void FightModule::initBattle() {
    const auto putHeader = [this](FightSide side, double x) {
        const auto header = put<FightPlayerView>(_root, {.player = _replay.script.players[side],
                                                         .side = side,
                                                         .x = display::cx() + x,
                                                         .fromTop = VERSUS_FROM_TOP,
                                                         .z = HEADER_Z});
        // Both headers wait unseen until playerVs() shows them.
        header->setVisible(false);
        return header;
    };
    _replay.headers = {putHeader(FightSide::Own, -100), putHeader(FightSide::Enemy, 100)};

    for (const FightUnit& stack : _replay.script.stacks) {
        const int slot = stack.location;
        const auto unit =
            putFightUnit(_replay.field, {.location = slot, .id = stack.id, .hp = stack.hp, .amount = stack.amount});
        // An unknown weapon or slot yields no unit. It is then missing from the map, and
        // volleyOf() drops the hits on its slot.
        if (!unit) continue;
        unit->enter(FightConfig::EnterSrcLocation(slot), FightConfig::EnterDstLocation(slot));
        _replay.units[slot] = unit;
    }

    after("PlayEnterSound", 0.2, [] {
        playAudio(DRUMS_SOUND);
        playAudio(BATTLEFIELD_SOUND);
    });
    // The headers reach their corners 0.5 + 1.33 + 0.165, or about 2, seconds from here, which
    // leaves a second to show the generals before the first round.
    after("playerVs", 0.5, [this] { playerVs(); });
    after("round", 3, [this] { playNextRound(); });
}

void FightModule::playerVs() {
    playAudio(VERSUS_SOUND);
    const auto versus = put<Armature>(
        _root,
        {.file = "armature/zhandoukaishi.ExportJson", .x = display::cx(), .fromTop = VERSUS_FROM_TOP, .z = VERSUS_Z});
    versus->play("zhandoukaishi", Play::Once, [&versus = *versus] { versus.remove(); });

    // The own header goes below, left of the middle, and the enemy's above, right of it.
    const BySide<Point> corners{{display::cx() - 155, 55}, {display::cx() + 155, display::height() - 55}};
    for (const FightSide side : {FightSide::Own, FightSide::Enemy}) {
        FightPlayerView& header = *_replay.headers[side];
        header.setVisible(true);
        header.run(sequence({wait(1.33), moveTo(0.165, corners[side]).eased(easeOut(1.3)),
                             call([&header] { header.showJiangLing(); })}));
    }
}

void FightModule::playNextRound() {
    const auto& rounds = _replay.script.rounds;
    // A reference, so that the increment below moves the replay on even when the round is then
    // skipped.
    std::size_t& next = _replay.nextRound;
    while (next < rounds.size()) {
        const FightScript::Round& round = rounds[next++];
        const auto seconds = round.carrier ? playStrike(round) : playVolley(round);
        // A round that cannot be shown takes no time: the loop goes straight to the next one.
        if (!seconds) continue;
        // Before a carrier's round a wait of 2.5 seconds becomes 1.5, and one of 0.5 would become
        // negative and is raised to 0.1.
        const double lead = next < rounds.size() && rounds[next].carrier ? STRIKE_LEAD : 0;
        return after("round", std::max(*seconds - lead, SHORTEST_ROUND), [this] { playNextRound(); });
    }
    after("showResultPannel", 0.5, [this] { showResultPannel(); });
}

std::optional<double> FightModule::playVolley(const FightScript::Round& round) {
    // In a volley the round's actor is the slot of the shooter; in playStrike() it is the id of a
    // skill.
    const auto shooter = _replay.units.find(round.actor);
    const Volley volley = volleyOf(round);
    // The dead stay in the map, so finding the shooter is not enough. The test for a missing one
    // comes first, as the others read through the iterator.
    if (shooter == _replay.units.end() || shooter->second->isDead() || volley.empty()) return {};
    shooter->second->attack(volley);
    return shooter->second->getNextRoundCd();
}

std::optional<double> FightModule::playStrike(const FightScript::Round& round) {
    const auto* skill = row<hangmujinengCfg>(round.actor);
    Volley volley = volleyOf(round);
    if (!skill || volley.empty()) return {};

    const FightSide side = *round.carrier;
    // A strike at the whole side also takes in the opposing units that were not hit. They join
    // without a hit: if two of five stacks are hit, the other three only see explosions and lose
    // nothing.
    if (!skill->isShipStrike() && skill->mubiao == hangmujinengCfg::WHOLE_SIDE) {
        for (const auto& [slot, unit] : _replay.units) {
            const bool hit = std::ranges::count(round.hits, slot, &BeAtk::beAtkLoc) > 0;
            if (!hit && unit->getEnemyFlag() != side) volley.push_back({.unit = unit});
        }
    }
    put<CarrierStrike>(_root, {.skill = *skill,
                               .side = side,
                               .volley = std::move(volley),
                               .field = _replay.field,
                               .header = _replay.headers[side],
                               .z = STRIKE_Z});
    return CarrierStrike::DURATION;
}

// Hits on a slot without a unit are left out. The volley may thus come back empty, which both
// callers take for a round that cannot be shown.
Volley FightModule::volleyOf(const FightScript::Round& round) const {
    Volley volley;
    for (const BeAtk& hit : round.hits) {
        const auto target = _replay.units.find(hit.beAtkLoc);
        if (target != _replay.units.end()) volley.push_back({.unit = target->second, .hit = hit});
    }
    return volley;
}

void FightModule::shake(double amplitude) {
    // The flag that stops the fight's sounds holds the picture still as well.
    if (the<FightManager>().isStopFightSound()) return;
    // Each move up is undone by an equal one down, so the root ends where it began, after 0.08
    // seconds.
    _root->run(repeat(2, sequence({moveBy(0.02, {0, amplitude}), moveBy(0.02, {0, -amplitude})})));
}

void FightModule::onJump() {
    _replay.isReport ? close() : showResultPannel();
}

void FightModule::showResultPannel() {
    // The jump key and the end of the rounds both lead here, and the rounds run on after a jump.
    // Only the first call gets through.
    if (std::exchange(_replay.resultShown, true)) return;
    const FightOutcome& outcome = _replay.script.outcome;
    if (_replay.isReport) {
        showWord(outcome.won ? "战斗胜利" : "战斗失败");
        return after("leaveFight", 0.5, [this] { close(); });
    }
    _replay.skipKey->setVisible(false);
    addUIShowEffect(
        put<FightResultUI>(_root, {.outcome = outcome, .x = display::cx(), .y = display::cy(), .z = RESULT_Z}));
}

SCREEN(FightModule)

}  // namespace ovri
