#include "ovri/world/manager/parade.h"

#include "ovri/manager/ArmoryManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/world/manager/SceneManager.h"
#include "ovri/world/obj/ArmoryBuilding.h"
#include "ovri/world/obj/MoveBuilding.h"

namespace ovri {
namespace {

constexpr int MOST_GROUPS = 10;
constexpr double FLYING_HEIGHT = 100;
constexpr double PAN_TIME = 1.8;

/// The way out of a factory, in the coordinates of its picture.
struct Exit {
    Point start, end;
    double seconds = 2;
    double lift = 0;  // of what flies, at the end
};

Exit exitOf(const WuQiCfg& weapon, Point middle) {
    switch (weapon.leixing) {
        case WuQiCfg::TANK: return {middle + Point{20, -15}, {200, 18}, 1.4};
        case WuQiCfg::SPECIAL_FORCES: return {{120, 45}, {65, 15}};
        case WuQiCfg::HELICOPTER: return {middle + Point{40, 55}, middle + Point{50, 190}, 2, FLYING_HEIGHT};
        default: return {{140, 70}, {20, 10}};
    }
}

SceneManager& scene() {
    return the<SceneManager>();
}

/// Puts the group among the scene's objects, and sends it along its route, which may lead behind other buildings.
void setOff(MoveBuilding& group, Point from, double lift) {
    scene().getObjContainer().add(refTo(group), 0);
    scene().storeObj(group.getGuid(), refTo(group));
    group.setPosition(from);
    group.setZ(group.getLayerIndex());
    group.autoUpdateOrder();
    group.runByCfg({.fromSelf = true, .lift = lift, .done = [&group] { group.disapear(); }});
}

void setOffShadow(ZhuChengDongTaiCfg route, Point from) {
    route.isShadow = 1;
    const auto shadow = make<MoveBuilding>();
    shadow->form(route);
    setOff(*shadow, from, 0);
}

void followToFirstPoint(MoveBuilding& group, const ZhuChengDongTaiCfg& route, double lift) {
    if (route.paths.empty()) return;
    group.run(tween(route.paths.front().seconds, [&group, lift](double) {
        scene().focusToPt((group.position() - Point{0, lift}) * scene().getScale());
    }));
}

}  // namespace

std::vector<ParadeGroup> paradeGroupsOf(const ProduceUnit& batch) {
    std::vector<ParadeGroup> groups(std::min<int>(batch.amount, MOST_GROUPS),
                                    {batch.buildId, batch.weaponId, batch.amount / MOST_GROUPS});
    if (!groups.empty()) groups.back().count += batch.amount % MOST_GROUPS;
    return groups;
}

bool marchOut(const ParadeGroup& units, const MarchOptions& options) {
    auto* factory = scene().getObj<ArmoryBuilding>(units.buildId);
    const auto* route = the<WorldManager>().getMoveCfg(units.id);
    const auto* weapon = the<ArmoryManager>().getWeaponCfgById(units.id);
    if (!factory || !factory->getAvatar() || !route || !weapon) return false;

    Picture& hall = *factory->getAvatar();
    const Exit exit = exitOf(*weapon, hall.size().centre());
    const Point outside = factory->position() + hall.position() - hall.size().centre() + exit.end;
    const auto group = make<MoveBuilding>();
    group->form(*route, units.count);
    group->gone = options.followed;
    const auto hasLeft = [&group = *group, factory, route = *route, outside, lift = exit.lift, options] {
        setOff(group, outside, lift);
        if (lift > 0) setOffShadow(route, outside - Point{0, lift});
        if (options.followed) followToFirstPoint(group, route, lift);
        if (options.closesGate) factory->closeGate();
    };

    factory->openGate();
    if (options.followed) {
        dispatchEvent(EventName::SCENE_FOCUS_AND_SCALE_TO, {.target = outside, .time = PAN_TIME});
    } else if (!factory->inScene()) {
        // Out of view nothing moves in a factory, and the groups would pile up in it.
        hasLeft();
        return true;
    }
    hall.add(group);
    group->setPosition(exit.start);
    const Waypoint gate[] = {{.x = exit.end.x, .y = exit.end.y - exit.lift, .seconds = exit.seconds}};
    group->runTo(gate, {.fromSelf = true, .lift = exit.lift, .done = hasLeft});
    return true;
}

}  // namespace ovri
