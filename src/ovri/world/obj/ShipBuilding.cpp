#include "ovri/world/obj/ShipBuilding.h"

#include "engine/animation.h"
#include "ovri/manager/ShipManager.h"
#include "ovri/module/common/language.h"

namespace ovri {
namespace {

constexpr int ON_MARCH = 1;
constexpr Point SWELL{0, 5};
constexpr double SWELL_TIME = 1.5;

}  // namespace

void ShipBuilding::setData(const ShipData* carrier, int index, std::optional<int> vipLevel) {
    _buildId = index;
    if (_look) _look->remove();
    _look = put<Node>(*this);
    if (carrier) return showCarrier(*carrier);
    if (vipLevel) return showVacancy("#common/img_lock.png", getLang("ship_lv_open", *vipLevel));
    showVacancy("image/wildWorld/ship_add_bg.png", getLang("ship_click_buy"));
}

void ShipBuilding::showCarrier(const ShipData& carrier) {
    if (carrier.status == ON_MARCH) {
        put<Picture>(_look, {.file = "image/wildWorld/ship_state_bg1.png", .y = 10});
        put<Label>(_look, {.text = getLang("ship_state_1"), .size = 18, .y = 10});
        return;
    }
    const auto ship = put<Picture>(_look);
    if (const auto* type = the<ShipManager>().getShipCfgById(carrier.id)) createAvatar(ship, type->model_1);
    ship->run(forever(sequence({moveBy(SWELL_TIME, SWELL), moveBy(SWELL_TIME, -SWELL)})));
    put<Armature>(_look, {.file = "armature/zzz.ExportJson", .x = 20, .y = 50})->play("zzz", Play::Loop);
}

void ShipBuilding::showVacancy(const char* picture, const String& text) {
    put<Picture>(_look, {.file = picture, .y = 40});
    put<Label>(_look, {.text = text, .size = 20, .outline = Outline{.width = 2}});
}

}  // namespace ovri
