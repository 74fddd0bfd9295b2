/*
 * Assembles a unit from one to three pictures, its bodies, and gives all of them the same look.
 * The constructor adds a shadow where wanted, then the unit itself, then a squad's two further
 * men, and picks the own, rear or hostile look. The bodies must exist by then, because show() only
 * dresses those already in the list.
 */
#include "ovri/module/common/UnitFigure.h"

#include "engine/animation.h"
#include "engine/format.h"
#include "ovri/data/FightTables.h"
#include "ovri/data/UnitTables.h"

namespace ovri {
namespace {

constexpr Int64 LAST_FOOT_SOLDIER = 12030002;  // the later special forces wear armour and come alone
constexpr Point SECOND_MAN{40, 0};
constexpr Point GROUND{0, -6};  // under a vehicle's position
constexpr Point SHADOW_OFFSET{-10, -10};
constexpr double SHADOW_OPACITY = 100;
constexpr double IDLE_RATE = 10, ROTOR_RATE = 16;

bool isOf(Int64 unit, WuQiCfg::Category category) {
    const auto* type = row<WuQiCfg>(unit);
    return type && type->leixing == category;
}

String idleFramesOf(Int64 soldier) {
    return join("unit/", soldier, "_2_2");
}

void darken(Node& node) {
    node.setColour(BLACK);
    node.setOpacity(SHADOW_OPACITY);
}

}  // namespace

UnitFigure::UnitFigure(const Options& options) : _unit(options.unit), _pace(options.pace) {
    const double facing = options.mirrored ? -1 : 1;
    setCascade(true);
    setScale(facing, 1);
    if (options.shade == Shade::Only) darken(*this);
    if (options.shade == Shade::UnderFliers && isOf(_unit, WuQiCfg::HELICOPTER)) {
        // The node's own scale mirrors this offset again, so the factor cancels it: mirrored, -10
        // * -1 = 10, drawn at 10 * -1 = -10. The shadow falls on the same side either way.
        addBody({SHADOW_OFFSET.x * facing, SHADOW_OFFSET.y});
        darken(*_bodies.back());
        // addBody() gave it z 10 from its y of -10, which is in front of the flier at z 0.
        _bodies.back()->setZ(-1);
    }
    addBody({});
    if (isSquad()) {
        addBody(SECOND_MAN);
        addBody(options.thirdMan);
    }
    if (options.hostile) {
        showHostile();
    } else {
        options.away ? showFromBehind() : showOwnLook();
    }
}

bool UnitFigure::isSquad() const {
    return isOf(_unit, WuQiCfg::SPECIAL_FORCES) && _unit <= LAST_FOOT_SOLDIER;
}

void UnitFigure::addBody(Point at) {
    // Who stands lower is drawn in front: a man at y 30 gets z -30, behind one at y 0.
    _bodies.push_back(put<Picture>(*this, {.x = at.x, .y = at.y, .z = -at.y}));
}

void UnitFigure::showOwnLook() {
    if (isOf(_unit, WuQiCfg::SPECIAL_FORCES)) return show(idleFramesOf(_unit), IDLE_RATE);
    if (isOf(_unit, WuQiCfg::HELICOPTER)) return show(join("unit/", _unit, "_2"), ROTOR_RATE);
    const auto* type = row<WuQiCfg>(_unit);
    if (const auto* model = type ? row<MoXingCfg>(type->moxing) : nullptr) show(model->path, model->isAnimation);
}

void UnitFigure::showFromBehind() {
    if (isOf(_unit, WuQiCfg::SPECIAL_FORCES)) return show(join("unit/", _unit, "_1_2"), IDLE_RATE);
    if (isOf(_unit, WuQiCfg::HELICOPTER)) return show(join("unit/", _unit, "_1"), ROTOR_RATE);
    if (row<WuQiCfg>(_unit)) show(join("map/moveWeapon/", _unit, "_2.png"), 0);
}

void UnitFigure::showHostile() {
    const auto* look = row<WuQiAvatarCfg>(_unit);
    if (!look) return;
    const String frames = join("unit/", look->wofang, "_2");
    if (isOf(_unit, WuQiCfg::SPECIAL_FORCES)) return show(frames + "_2", IDLE_RATE);
    if (isOf(_unit, WuQiCfg::HELICOPTER)) return show(frames, ROTOR_RATE);
    show(frames + (isOf(_unit, WuQiCfg::TANK) ? "_4.png" : "_1.png"), 0);
    const auto [x, y] = look->params.wheel[1];  // the ground, which lies elsewhere in the pictures of a fight
    // Moves the picture so that its wheel point lands on GROUND: a wheel at (3, -20) puts it at
    // (-3, 14).
    _bodies.front()->setPosition(GROUND - Point{x, y});
}

void UnitFigure::show(std::string_view look, double rate) {
    for (const auto& body : _bodies) showLook(body, look, rate, _pace);
}

void UnitFigure::fidget(Callback done) {
    for (const auto& body : _bodies) {
        // The first body takes the callback and leaves null for the others, so a squad reports
        // once, not three times.
        playFrames(body, idleFramesOf(_unit), {.interval = 1 / IDLE_RATE, .done = std::exchange(done, nullptr)});
    }
}

void UnitFigure::standStill() {
    for (const auto& body : _bodies) stopFrames(body);
}

void UnitFigure::applyTint(double r, double g, double b) {
    for (const auto& body : _bodies) body->applyTint(r, g, b);
}

}  // namespace ovri
