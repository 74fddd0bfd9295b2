/*
 * Draws a march as a row of dashes that moves with its fleet, using pictures borrowed from the
 * LineManager. The node stays at the start of the course and holds the clip; its root slides to
 * the fleet and is turned, so a dash needs only an x. Each move() reads the course anew, lets
 * showDashes() borrow or return pictures, and joins or leaves the scene to match.
 */
#include "ovri/world/view/WildLine.h"

#include <algorithm>

#include "ovri/manager/RoleManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/world/manager/LineManager.h"
#include "ovri/world/manager/SceneManager.h"

namespace ovri {
namespace {

constexpr double PITCH = WildLine::LINE_W + 3;
constexpr double DEPTH = -1;  // over all objects of the map, under the fleets
constexpr double FADE_TIME = 0.5;

// A return swaps the two ends, so a fleet that set out from home stays Own on its way back. The
// order matters: an ally bound for the player's home is Allied, not Hostile.
LineType typeOf(const WorldMarch& march) {
    const bool returning = march.type == GameDef::TROOP_RETURN;
    const Int64 from = returning ? march.targetPos : march.startPos, to = returning ? march.startPos : march.targetPos;
    const int home = the<WorldManager>().getSelfPos();
    const bool allied = march.junTuanId != 0 && march.junTuanId == the<RoleManager>().getGroupId();

    if (from == home) return LineType::Own;
    if (allied) return LineType::Allied;
    if (to == home) return LineType::Hostile;
    return march.isFake ? LineType::Allied : LineType::Foreign;
}

/// The box from the start to the target, with room for the width of the dashes.
Rect clipOf(const MarchCourse& course) {
    constexpr double ROOM = 20;
    const Point way = course.direction() * course.length();
    const double width = std::max(std::abs(way.x), ROOM), height = std::max(std::abs(way.y), ROOM);
    const double heading = course.heading();
    const bool rightwards = heading > -90 && heading <= 90;
    // A level course of 500 to the right gives x -20, y -20, width 520 and height 40: spare room
    // behind the start, none past the target.
    const double bottom = heading <= 0 ? -height : rightwards ? 0 : -ROOM;
    return {rightwards ? -ROOM : -width, bottom, width + ROOM, height + ROOM};
}

}  // namespace

WildLine::WildLine(const WorldMarch& march)
    : _course(march), _type(typeOf(march)), _travelled(_course.travelled()), _root(put<Node>(*this)) {
    setPosition(_course.start());
    setClip(clipOf(_course));
    _root->setRotation(-_course.heading());
    _root->setCascade(true);
}

bool WildLine::move(const Rect& area) {
    _travelled = _course.travelled();
    const auto [enters, leaves] = _course.stretchIn(area);
    // With 100 travelled of 1000 and an area from 500 to 1200, first is ceil(400 / 203) = 2 and
    // last is floor(900 / 203) = 4: three dashes, which begin 506, 709 and 912 from the start.
    const double first = std::ceil(std::max(enters - _travelled, 0.0) / PITCH);
    const double last = std::floor((std::min(leaves, _course.length()) - _travelled) / PITCH);
    if (first <= last) {
        showDashes(static_cast<int>(first), static_cast<int>(last - first) + 1);
        _root->setPosition(_course.direction() * _travelled);
        if (!parent()) the<SceneManager>().getObjContainer().add(refTo(*this), DEPTH);
    } else if (parent()) {
        showDashes(0, 0);
        detach();
    }
    return _travelled < _course.length();
}

void WildLine::showDashes(int first, int count) {
    while (std::ssize(_dashes) > count) {
        the<LineManager>().returnLineImg(std::move(_dashes.back()), _type);
        _dashes.pop_back();
    }
    while (std::ssize(_dashes) < count) _root->add(_dashes.emplace_back(the<LineManager>().getLineImg(_type)));
    for (const auto& dash : _dashes) dash->setX(first++ * PITCH);
}

void WildLine::disapear(Callback callBack) {
    _root->run(fadeOut(FADE_TIME));
    // By a timer, since actions stand still out of view.
    after("gone", FADE_TIME, std::move(callBack));
}

void WildLine::dispose() {
    // The borrowed pictures go back before the node itself is disposed of.
    showDashes(0, 0);
    Node::dispose();
}

}  // namespace ovri
