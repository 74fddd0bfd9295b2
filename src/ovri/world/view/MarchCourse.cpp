/*
 * Turns the record of a march into a line and a clock. The constructor fixes the start, direction
 * and length, and takes the battle off both the total and the remaining time. travelled() then
 * works out the distance afresh from the time left, which for a paused march is the recorded one.
 */
#include "ovri/world/view/MarchCourse.h"

#include <algorithm>
#include <limits>
#include <numbers>

#include "ovri/manager/WorldRecords.h"
#include "ovri/util/WorldUtil.h"

namespace ovri {
namespace {

constexpr int SCRIPTED_WAR_TIME = 3;
constexpr double ENDLESS = std::numeric_limits<double>::infinity();

/// Along one axis: the distances between which `start + pace * distance` lies from `low` to `high`.
std::pair<double, double> stretchBetween(double low, double high, double start, double pace) {
    // A negative pace swaps the two ends, hence the minmax: from 100 at a pace of -0.5, the range
    // 0 to 50 lies between the distances 100 and 200.
    if (pace != 0) return std::minmax({(low - start) / pace, (high - start) / pace});
    // Without movement along this axis, either every distance fits or none does. The reversed pair
    // stands for none.
    return start >= low && start <= high ? std::pair(-ENDLESS, ENDLESS) : std::pair(ENDLESS, -ENDLESS);
}

}  // namespace

MarchCourse::MarchCourse(const WorldMarch& march) : _start(the<WorldUtil>().numToPix(march.startPos)) {
    const Point way = the<WorldUtil>().numToPix(march.targetPos) - _start;
    // A march to its own tile has no length to divide by. It points to the right, which agrees
    // with the heading of 0 below.
    _direction = way == Point{} ? Point{1, 0} : way / way.length();
    _heading = std::atan2(way.y, way.x) * 180 / std::numbers::pi;
    _length = std::floor(way.length());

    const double battle = battleTime(march);
    _duration = march.totalTime - battle;
    _left = TimeLeft::from(march.remainTime - battle, march.time);
    if (march.pause) _pausedWith = march.remainTime - battle;
}

int MarchCourse::battleTime(const WorldMarch& march) {
    if (march.isFake) return SCRIPTED_WAR_TIME;
    return march.type == GameDef::TROOP_WORLD_BOSS ? 0 : GameDef::SEA_WAR_TIME;
}

double MarchCourse::travelled() const {
    // A march that leaves no time beside its battle stands at the end of its way, and the division
    // below is avoided.
    if (_duration <= 0) return _length;
    // With a length of 600, a duration of 60 and 15 seconds left, this gives 450.
    return _length * std::clamp(1 - _pausedWith.value_or(_left.seconds()) / _duration, 0.0, 1.0);
}

std::pair<double, double> MarchCourse::stretchIn(const Rect& area) const {
    const auto across = stretchBetween(area.x, area.right(), _start.x, _direction.x);
    const auto up = stretchBetween(area.y, area.top(), _start.y, _direction.y);
    return {std::max(across.first, up.first), std::min(across.second, up.second)};
}

}  // namespace ovri
