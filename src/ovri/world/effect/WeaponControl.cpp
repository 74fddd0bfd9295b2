/*
 * Runs two things from one slot: an aircraft that flies over the target in repeated passes, and,
 * on layer 1 only, a landing group that fades in and advances. flyPass calls itself at the end of
 * a pass until _isStop is set. Points count from the target, which is this node's origin, but the
 * figures' places count from the group and are converted before fireMissile gets them.
 */
#include "ovri/world/effect/WeaponControl.h"

#include "engine/loop.h"
#include "ovri/manager/ArmoryManager.h"
#include "ovri/util/Angles.h"
#include "ovri/world/effect/WeaponContainer.h"
#include "ovri/world/effect/explosion.h"

namespace ovri {
namespace {

constexpr double LANDING_DELAY = 5, ADVANCE_TIME = 5, HALT_DISTANCE = 100;
constexpr double PLANE_SPEED = 200, OVERSHOOT = 300, BOMBING_TIME = 0.5;

struct Grid {
    Point column, row;
    int middle;  // the column that stands on the group's origin
};
// Picked by slot. In the first grid, unit 5 has column 4 % 3 - 1 = 0 and row 4 / 3 = 1, so it
// stands at (-28, 16); unit 1 stands at (-28, -16).
constexpr Grid GRIDS[] = {
    {{28, 16}, {-28, 16}, 1}, {{28, -16}, {28, 16}, 1}, {{-28, -16}, {28, -16}, 1}, {{-28, 16}, {-28, -16}, 0}};

/// On the line from the target through that point.
Point towards(Point point, double distance) {
    return getPointByDistanceAndAngle({}, getAngleOrRadian({}, point), distance);
}

}  // namespace

WeaponControl::WeaponControl(const Options& options)
    : _options(options), _plane(put<Picture>(*this, {.file = "fight/seaWar/plane.png", .z = 2})) {
    _plane->setRotation(180 - getAngleOrRadian({}, options.slot.centre()));
    _plane->setOpacity(0);
}

void WeaponControl::start() {
    if (_options.layer == 1) after("land", LANDING_DELAY, [this] { land(); });
    flyPass();
}

void WeaponControl::flyPass() {
    if (_isStop) return;
    const Point start = _options.slot.centre();
    // The way to the target and OVERSHOOT beyond it: from 100 away that is 400, so 2 seconds, with
    // the bomb event after 1.5.
    const double time = (start.length() + OVERSHOOT) / PLANE_SPEED;
    const Action bomb =
        call([this] { dispatchEvent(EventName::SEA_RANDOM_WAR_BOMB, {.pos = _options.pos, .count = 3}); });
    _plane->setPosition(start);
    _plane->run(sequence({wait(loop().random(1, 4)), fadeIn(0),
                          together({moveTo(time, towards(start, -OVERSHOOT)),
                                    sequence({wait(time - BOMBING_TIME), bomb, fadeOut(BOMBING_TIME)})}),
                          call([this] { flyPass(); })}));
}

void WeaponControl::land() {
    const Point start = _options.slot.centre();
    Node& group = *put<Node>(*this, {.x = start.x, .y = start.y});
    group.setCascade(true);
    group.setOpacity(0);

    std::vector<Ref<WeaponContainer>> figures;
    const Grid& grid = _options.slot.of(GRIDS);
    for (const WeaponUnit& unit : _options.units) {
        const WuQiCfg* weapon = the<ArmoryManager>().getWeaponCfgById(unit.id);
        // Its place in the grid stays empty, since places follow unit.index and not the count of
        // figures.
        if (!weapon) continue;
        const Point at = grid.column * ((unit.index - 1) % 3 - grid.middle) + grid.row * ((unit.index - 1) / 3);
        // The group moves, so its position is added when a missile leaves and not now. Earlier
        // units get the higher z: 99, then 98 and so on.
        figures.push_back(put<WeaponContainer>(
            group, {.weaponType = weapon->leixing,
                    .slot = _options.slot,
                    .x = at.x,
                    .y = at.y,
                    .z = 99.0 - figures.size(),
                    .missile = [this, &group](Point from) { fireMissile(group.position() + from); }}));
        figures.back()->startEffect();
    }
    group.run(sequence({fadeIn(1), moveTo(ADVANCE_TIME, towards(start, HALT_DISTANCE)), call([figures] {
                            for (const auto& figure : figures) figure->soliderStand();
                        })}));
}

void WeaponControl::fireMissile(Point from) {
    const Point to = getRandomPt(20);
    // The shell starts ahead of its launcher, on the line to the target: for a launcher at (100,
    // 0) and a hit at the origin, the start is (60, 0).
    putShell(*this, {.file = "fight/seaWar/sea_tank_bullet.png",
                     .from = towards(from, (to - from).length() - 40),
                     .hit = {.pos = _options.pos, .type = SeaHit::AIRCRAFT, .x = to.x, .y = to.y}});
}

}  // namespace ovri
