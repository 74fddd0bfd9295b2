/*
 * A footer with two links, to the VIP window and to the storehouse's boosts, that can be folded
 * away. The fold key stands outside the footer, so it stays in reach when the footer is hidden.
 * Each toggle is announced by an event.
 */
#include "ovri/module/gainModule/GainBuffChangeUI.h"

#include "ovri/event/EventName.h"
#include "ovri/manager/BuildManager.h"
#include "ovri/module/buildModule/BuildingData.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/screens.h"

namespace ovri {
namespace {

constexpr int FIRST_STOREHOUSE = 106, BOOSTS_TAB = 2;
// Half the key's height plus 2, which is 23.
constexpr double FOLD_HEIGHT = 42, FOLD_RISE = FOLD_HEIGHT / 2 + 2;

void onClickGain() {
    // At level 0 the player gets a message instead of the window.
    if (the<BuildManager>().levelOf(FIRST_STOREHOUSE) == 0) return showKey("storage_not_open");
    open("StorageMod", BuildingData{.id = FIRST_STOREHOUSE, .index = BOOSTS_TAB});
}

}  // namespace

GainBuffChangeUI::GainBuffChangeUI(const Options& options) : Node(options) {
    _content = put<Footer>(*this, {.buttons = {goldKey("toVip", getLang("commander_10039"), [] { open("VipMod"); }),
                                               blueKey("toBoosts", getLang("commander_10040"), onClickGain)}});
    _hideBtn = put<UIPushButton>(*this, {.name = "fold",
                                         .icon = "#common/arrow_down.png",
                                         .x = display::width() - 56,
                                         .y = Footer::HEIGHT + FOLD_RISE,
                                         .width = 96,
                                         .height = FOLD_HEIGHT,
                                         .click = [this] { toggle(); }});
    _hideBtn->getIcon()->setScale(0.75);
}

void GainBuffChangeUI::toggle() {
    // The footer's visibility is itself the state, so there is no flag to keep in step.
    const bool isOpen = !_content->visible();
    _content->setVisible(isOpen);
    // Folded, the key drops to 23, just above the bottom.
    _hideBtn->setY((isOpen ? Footer::HEIGHT : 0) + FOLD_RISE);
    _hideBtn->getIcon()->setFlipY(!isOpen);
    // Sent last, with the new state, when the footer and key are already in place.
    dispatchEvent(EventName::ARMORY_SHOW_CHANGE, isOpen);
}

}  // namespace ovri
