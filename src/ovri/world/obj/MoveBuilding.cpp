/*
 * Builds a group of figures from a table row and moves the whole group as one node along a list of
 * waypoints. form() makes the figures and runTo() turns the waypoints into one chain of actions,
 * so form() must come first. Each leg turns the figures as it begins, and a route that does not
 * loop ends in finish(). The depth follows the position only after autoUpdateOrder(), which
 * setData() calls itself.
 */
#include "ovri/world/obj/MoveBuilding.h"

#include "ovri/module/common/UnitFigure.h"
#include "ovri/world/SceneEvents.h"

namespace ovri {
namespace {

constexpr double FIGURE_SCALE = 0.6;
constexpr double ABOVE_ALL = 999999;
constexpr double FADE_TIME = 0.3;
constexpr int MOST_FIGURES = 30;  // a wrong number in the table must not stop the game

/// Planes fly in a wedge; all others go in pairs, one behind the other.
std::vector<Point> formationOf(const ZhuChengDongTaiCfg& group) {
    if (group.type == ZhuChengDongTaiCfg::PLANES) {
        if (group.num <= 1) return {{0, 0}};
        if (group.num == 2) return {{-50, 25}, {0, 0}};
        return {{-60, 30}, {0, 0}, {35, 45}};
    }
    constexpr Point TO_THE_LEFT{-20, 8}, TO_THE_NEXT_PAIR{20, 8};
    std::vector<Point> spots;
    // Even indices stand to the left and every pair moves on by (20, 8): four figures get (-20,
    // 8), (0, 0), (0, 16) and (20, 8). A number of 0 or less still gives one figure.
    for (int i = 0; i < std::clamp(group.num, 1, MOST_FIGURES); ++i) {
        spots.push_back(TO_THE_LEFT * (1 - i % 2) + TO_THE_NEXT_PAIR * (i / 2));
    }
    return spots;
}

/// So that a vehicle neither pops up in the middle of a road nor vanishes from it.
Action fadingInAndOut(const Action& route) {
    // At most half the route, so the wait cannot turn negative: 4 s become 0.3 + 3.4 + 0.3, and
    // 0.4 s become 0.2 + 0 + 0.2.
    const double fade = std::min(FADE_TIME, route.duration() / 2);
    return together({route, sequence({fadeTo(0, 0), fadeIn(fade), wait(route.duration() - 2 * fade), fadeOut(fade)})});
}

}  // namespace

void MoveBuilding::setData(const ZhuChengDongTaiCfg& group) {
    form(group);
    runByCfg({});
    autoUpdateOrder();
}

void MoveBuilding::form(const ZhuChengDongTaiCfg& group, Int64 weaponCount) {
    _buildId = group.id;
    _group = group;
    _weaponCount = weaponCount;
    createAvatars();
}

void MoveBuilding::autoUpdateOrder() {
    onUpdate([this](double) {
        if (z() != getLayerIndex()) setZ(getLayerIndex());
    });
}

void MoveBuilding::createAvatars() {
    for (const auto& figure : std::exchange(_figures, {})) figure->remove();
    const auto shade = _group.isShadow == 1 ? UnitFigure::Shade::Only : UnitFigure::Shade::None;
    for (const Point spot : formationOf(_group)) {
        // A depth of -y puts the figures that stand lower in front of those behind them.
        _figures.push_back(
            put<UnitFigure>(*this, {.unit = _group.id, .shade = shade, .x = spot.x, .y = spot.y, .z = -spot.y}));
        _figures.back()->setScale(FIGURE_SCALE);
    }
}

void MoveBuilding::runTo(std::span<const Waypoint> points, const Run& how) {
    // A run that was cut short may have left the group scaled or half faded.
    stopAll();
    setScale(1);
    setOpacity(OPAQUE);
    if (points.empty()) return how.done ? how.done() : void();
    if (!how.fromSelf) {
        setPosition(points.front().place() + Point{0, how.lift});
        points = points.subspan(1);
    }

    // A looping route ends at its last point, so each round first jumps back to the start. The
    // start is read here, after the jump to the first point.
    std::vector<Action> legs{call([this, start = position()] { setPosition(start); })};
    // The lift is taken off again, since leg() compares points of the route itself: with a lift of
    // 40, a group at y 140 sets out from 100.
    for (Point from = position() - Point{0, how.lift}; const Waypoint& to : points) {
        legs.push_back(leg(std::exchange(from, to.place()), to, how.lift));
    }
    const Action route = sequence(std::move(legs));
    const Action end = call([this, done = how.done] { finish(done); });
    // A looping route never reaches the end action, so neither done nor removeSelf takes effect on
    // it.
    run(_group.isLoop == 1 ? forever(route) : sequence({_group.removeSelf == 1 ? fadingInAndOut(route) : route, end}));
}

/// The skins face the lower left and the upper right; those of planes are mirrored.
Action MoveBuilding::leg(Point from, const Waypoint& to, double lift) {
    // Towards the upper left, up and right differ, so a vehicle is mirrored and a plane is not;
    // towards the upper right it is the other way round. The turn is a call, so it happens when
    // the leg begins and not while the route is put together.
    const bool up = to.y > from.y, right = to.x > from.x;
    const bool mirrored = (up != right) != (_group.type == ZhuChengDongTaiCfg::PLANES);
    const double facing = mirrored ? -FIGURE_SCALE : FIGURE_SCALE;
    const Action turn = call([this, up, facing] {
        for (const auto& figure : _figures) {
            figure->setScale(facing, FIGURE_SCALE);
            figure->show(_group.skins[up ? 1 : 0], _group.isAnimation);
        }
    });
    const Action move = moveTo(to.seconds, to.place() + Point{0, lift});
    if (to.scale == 1) return sequence({turn, move});
    // Such a leg takes twice its seconds: with 2, it moves and scales for 2 s and then waits for 2
    // s.
    return sequence({turn, together({move, scaleTo(to.seconds, facing * to.scale, to.scale)}), wait(to.seconds)});
}

void MoveBuilding::finish(const Callback& done) {
    for (const auto& figure : _figures) figure->standStill();
    if (done) done();
    // The callback may already have disposed of the group.
    if (_group.removeSelf == 1 && !isDisposed()) dispose();
}

void MoveBuilding::disapear() {
    if (_weaponCount != 0) dispatchEvent(EventName::SHOW_WEAPON_COUNT, {.weaponId = _group.id, .count = _weaponCount});
    run(sequence({fadeOut(FADE_TIME), call([this] { dispose(); })}));
}

void MoveBuilding::onCleanup() {
    // Emptied before the call, so it is told once at most.
    if (const Callback tell = std::exchange(gone, nullptr)) tell();
}

double MoveBuilding::getLayerIndex() const {
    const bool flies = _group.type == ZhuChengDongTaiCfg::PLANES || _group.type == ZhuChengDongTaiCfg::HELICOPTERS;
    // On the ground a lower place is nearer: y 200 gives -200, behind y 100 with -100. A plane at
    // y 200 gets 1000199.
    return flies ? ABOVE_ALL + y() : -y();
}

}  // namespace ovri
