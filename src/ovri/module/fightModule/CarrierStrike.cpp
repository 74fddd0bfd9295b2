/*
 * Plays a support strike from the call to the last shot. The constructor lights the skill, shows a
 * hint and sets a timeline that picks one of three courses: a bomber behind a panel, the own
 * side's warship without one, or shells from off the screen after a panel. Bomber, warship and
 * shells are put into the field and not under this node. Each course finishes in end, which puts
 * out the light and removes the node.
 */
#include "ovri/module/fightModule/CarrierStrike.h"

#include "ovri/module/fightModule/FightBomber.h"
#include "ovri/module/fightModule/FightBulletShip.h"
#include "ovri/module/fightModule/FightPlayerView.h"
#include "ovri/module/fightModule/FightShip.h"
#include "ovri/module/fightModule/FightShipAtkView.h"
#include "ovri/module/fightModule/FightShipEffectView.h"
#include "ovri/module/fightModule/fightEffects.h"
#include "ovri/module/language.h"
#include "widgets/display.h"

namespace ovri {
namespace {

constexpr Int64 AIR_CALL_SOUND = 3105, SQUADRON_SOUND = 3106, SHIP_CALL_SOUND = 3107, WARSHIP_SOUND = 3108;
constexpr Int64 SALVO_SOUND = 3101;
constexpr double PANEL_WIDTH = 239, STRIKE_Z = 20;

}  // namespace

CarrierStrike::CarrierStrike(const Options& options) : _strike(options) {
    const bool byShip = _strike.skill.isShipStrike();
    // Stays lit until end puts it out, so each course has to get there.
    _strike.header->showSkillLight(_strike.skill.id);
    putHint();
    playFightSound(byShip ? SHIP_CALL_SOUND : AIR_CALL_SOUND);

    Timeline(*this)
        .at(1,
            [this, byShip] {
                // The side matters only for a ship strike: air strikes of both sides show the same
                // panel and then send the bomber.
                if (!byShip) return putPanel<FightShipEffectView>([this] { sendBomber(); });
                if (_strike.side == FightSide::Own) return sendWarship();
                putPanel<FightShipAtkView>([this] { shellFromAfar(); });
            })
        .at(1.8, [byShip] { playFightSound(byShip ? WARSHIP_SOUND : SQUADRON_SOUND); });
}

void CarrierStrike::putHint() {
    const bool own = _strike.side == FightSide::Own;
    // The own side's hint stands 110 from the left edge, the other's as far from the right and 100
    // lower.
    _hint = put<Picture>(
        *this,
        {.file = "fight/fight_tips_img.png", .x = own ? 110 : display::width() - 110, .fromTop = own ? 200 : 300});
    playFrames(put<Picture>(_hint, {.scale = 0.7, .x = 35, .y = 35}), "effect/fight_tips", {.loop = true});
    put<Picture>(_hint, {.file = "fight/fightStart/yuanzhu_bg.png", .x = 35, .y = 90});
    put<Label>(
        _hint,
        {.text = getLang(_strike.skill.isShipStrike() ? "fight_1002" : "fight_1001"), .size = 26, .x = 35, .y = 90});
}

template <class Panel>
void CarrierStrike::putPanel(Callback done) {
    // The other side's panel is set flush with the right edge: on a display 640 wide it starts at
    // 640 - 239 = 401.
    const bool own = _strike.side == FightSide::Own;
    put<Panel>(*this, {.skill = _strike.skill,
                       .side = _strike.side,
                       .x = own ? 0 : display::width() - PANEL_WIDTH,
                       .fromTop = own ? 460 : 560,
                       .done = std::move(done)});
}

void CarrierStrike::sendBomber() {
    // The hint goes as soon as the strike itself starts; the node stays until the bomber reports
    // that it is done.
    _hint->remove();
    put<FightBomber>(
        _strike.field,
        {.skillType = _strike.skill.skillType, .side = _strike.side, .z = STRIKE_Z, .done = bind([this] { end(); })})
        ->enter(FightConfig::boomberEnterP, FightConfig::boomberDstP, _strike.volley);
}

void CarrierStrike::sendWarship() {
    _hint->remove();
    put<FightShip>(_strike.field, {.z = STRIKE_Z, .done = bind([this] { end(); })})
        ->enter(FightConfig::shipEnterP, FightConfig::shipDstP, _strike.volley);
}

void CarrierStrike::shellFromAfar() {
    playFightSound(SALVO_SOUND);
    Node& field = *_strike.field;
    const Point gun{display::width() + 60, display::height() - 30};
    // The timeline belongs to the field, because end removes this node at once, before the later
    // shots are due. For the same reason the shots capture copies of target and gun and never
    // `this`.
    Timeline salvo(field);
    double time = 0;
    for (const FightTarget& target : _strike.volley) {
        // exchange gives the old time and moves it on, so the shots leave at 0, 0.1, 0.2 and so
        // on, one per target.
        salvo.at(std::exchange(time, time + 0.1), [&field, target, gun] {
            fireShot<FightBulletShip>(field, {.target = target, .speed = 1.1, .x = gun.x, .y = gun.y});
        });
    }
    end();
}

void CarrierStrike::end() {
    // Must come before remove, after which the members may be gone. The hint is a child of this
    // node and goes with it if it is still there.
    _strike.header->hideSkillLight(_strike.skill.id);
    remove();
}

}  // namespace ovri
