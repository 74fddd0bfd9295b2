/*
 * Shows the basic resources with their limits on one strip, and can tint that strip as a flash or
 * a glow. Cells and BASE_RESOURCES share one order, so the cell at a place shows the resource at
 * the same place. Flash and glow change the same tint, and onStopFilter ends both and sets it back
 * to 1.
 */
#include "ovri/module/mainModule/panel/TopResourcePanel.h"

#include "ovri/manager/BuildManager.h"
#include "ovri/manager/Resources.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/buildModule/BuildingData.h"
#include "ovri/module/language.h"
#include "ovri/module/mainModule/view/ResourceCell.h"
#include "ovri/module/screens.h"
#include "widgets/onTap.h"

namespace ovri {
namespace {

constexpr int FIRST_STOREHOUSE = 106;
constexpr const char *FLASH = "TopResourcePanel:playFilter", *BREATH = "TopResourcePanel:breathFilter";

void openStorage() {
    if (the<BuildManager>().levelOf(FIRST_STOREHOUSE) == 0) return showKey("storage_not_open");
    open("StorageMod", BuildingData{.id = FIRST_STOREHOUSE, .index = 2});
}

}  // namespace

TopResourcePanel::TopResourcePanel(Borrowed<Node> container, Tap tap) : BasePage(container) {
    _strip = put<Picture>(_root, {.file = "#main/resourceBg.png", .anchor = TOP_LEFT});
    _strip->setName("resources");
    _strip->setTouchEnabled(true);
    if (tap == Tap::OpensStorage) onTap(_strip, {.press = Press::Brighten}, openStorage);
    for (int index = 1; index <= std::ssize(BASE_RESOURCES); ++index) {
        // Cells count from 1 for their index, and stand at 25, 130, 235 and so on.
        _cells.push_back(put<ResourceCell>(_strip, {.index = index, .x = 25.0 + 105 * (index - 1), .y = 19}));
    }
}

void TopResourcePanel::updateDatas() {
    for (std::size_t i = 0; i < _cells.size(); ++i) {
        const Resource& resource = BASE_RESOURCES[i];
        // The limit is a property named after the resource with "Max" added; where there is none,
        // the cell gets 0.
        const auto cap = the<RoleManager>().getProperty(join(resource.attribute, "Max"));
        _cells[i]->updateCellDatas(resource.owned(), cap.value_or(0));
    }
}

void TopResourcePanel::playFilter(const ResourceGlowData& glow) {
    if (!glow.isBreath) {
        setTint(_strip, 4);
        return rearm(FLASH, 0.1, [this] { onStopFilter(); });
    }
    _brightness = 1;
    _step = glow.dValue;
    _brightest = glow.targetValue;
    every(BREATH, 0, {.delay = 0}, [this] { breathe(); });
}

void TopResourcePanel::breathe() {
    _brightness += _step;
    setTint(_strip, _brightness);
    // Turns round at either end: with a step of 0.5 and a target of 2 the tint runs 1.5, 2, 1.5,
    // 1, 1.5. It may pass the target by part of a step, as the check comes after the change.
    if (_brightness >= _brightest || _brightness <= 1) _step = -_step;
}

void TopResourcePanel::onStopFilter() {
    setTint(_strip, 1);
    cancel(FLASH);
    cancel(BREATH);
}

}  // namespace ovri
