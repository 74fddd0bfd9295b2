/*
 * Builds the figures of a land march, one row for each kind of unit present, and drives them:
 * hidden rows that appear in turn, a firing formation, or a run to that formation. Both ways of
 * creating go through makeRows, which first disposes the figures of the last call, so a new call
 * replaces them. The container is held weakly; when there is none, makeRows leaves no rows and
 * nothing shows.
 */
#include "ovri/world/effect/SeaWarLandArmy.h"

#include "ovri/manager/ArmoryManager.h"
#include "ovri/util/Angles.h"

namespace ovri {
namespace {

constexpr std::string_view APPEARING = "createWeaponByTime";
constexpr double APPEAR_INTERVAL = 0.5;
constexpr double ROW_GAP = 60;
constexpr double FIGURE_WIDTHS[] = {40, 20, 65, 50};  // by kind

}  // namespace

void SeaWarLandArmy::setContainer(Node& root) {
    _root = refTo(root);
    for (const auto& figure : figures()) figure->moveKeepingPlace(root);
}

void SeaWarLandArmy::createWeapons(std::span<const WeaponUnit> units, double heading) {
    makeRows(units);
    if (_rows.empty()) return;
    double behind = 0;
    for (const Row& row : _rows) {
        const double width = FIGURE_WIDTHS[static_cast<int>(row.front()->kind()) - 1];
        // Centres the row: three figures 40 wide start at -40 and go on to 0 and 40. The 1.0
        // matters, since an integer 1 minus the unsigned size would wrap round.
        double across = (1.0 - row.size()) * width / 2;
        for (const auto& figure : row) {
            figure->setPosition(getRotationPoint(heading + 90, {across, behind}));
            figure->setAction(heading);
            figure->takeDepth();
            figure->setVisible(false);
            across += width;
        }
        behind += ROW_GAP;
    }
    every(APPEARING, APPEAR_INTERVAL, {.count = static_cast<int>(_rows.size()), .delay = 0}, [this](const Tick& tick) {
        for (const auto& figure : _rows[tick.count - 1]) figure->setVisible(true);
    });
}

void SeaWarLandArmy::createWeapons(std::span<const WeaponUnit> units, SeaWarUtil::Side side) {
    makeRows(units);
    for (int number = 0; const auto& figure : figures()) {
        figure->setTargetIndex(side);
        figure->setPosition(SeaWarUtil::getTargetPt(side, ++number));
        figure->turnToOrigin();
        figure->startFire();
    }
}

void SeaWarLandArmy::startMoveToTarget(SeaWarUtil::Side side) {
    // The numbers run on through all rows from 1, as in createWeapons for a side, so a figure gets
    // the same place either way.
    for (int number = 0; const auto& figure : figures()) {
        figure->setTargetIndex(side);
        figure->runPath({SeaWarUtil::getTargetPt(side, ++number)});
    }
}

void SeaWarLandArmy::removeAll() {
    for (const auto& figure : figures()) figure->detach();
}

void SeaWarLandArmy::dispose() {
    removeWeapons();
    Owner::dispose();
}

void SeaWarLandArmy::makeRows(std::span<const WeaponUnit> units) {
    // The timer picks rows by its tick count, so it must stop before they are cleared; a tick left
    // from a longer march would reach past the end.
    cancel(APPEARING);
    removeWeapons();
    const auto root = _root.lock();
    if (!root) return;
    for (int kind = WuQiCfg::TANK; kind <= WuQiCfg::MISSILE_VEHICLE; ++kind) {
        Int64 amount = 0;
        // Units of one kind are added up, so 300 and 200 give one row sized for 500. An id without
        // a table entry counts for nothing.
        for (const WeaponUnit& unit : units) {
            const WuQiCfg* weapon = the<ArmoryManager>().getWeaponCfgById(unit.id);
            if (weapon && weapon->leixing == kind) amount += unit.amount;
        }
        if (amount == 0) continue;
        for (auto& figure : _rows.emplace_back(SeaWarUtil::getNumByType(amount))) {
            figure = put<SeaWarMoveObj>(root, {.kind = static_cast<SeaWarMoveObj::Kind>(kind)});
        }
    }
}

void SeaWarLandArmy::removeWeapons() {
    for (const auto& figure : figures()) figure->dispose();
    _rows.clear();
}

std::vector<Ref<SeaWarMoveObj>> SeaWarLandArmy::figures() const {
    std::vector<Ref<SeaWarMoveObj>> all;
    for (const Row& row : _rows) all.insert(all.end(), row.begin(), row.end());
    return all;
}

}  // namespace ovri
