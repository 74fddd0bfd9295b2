/*
 * Builds a list row with an avatar and two keys, one above and one below the middle, and fills it
 * from a garrison record. The taps end in the virtual giveOrder() and sendBack(), so the derived
 * row decides what happens. showTroop() stores the record that defends() reads, and showPresence()
 * adds the detail text.
 */
#include "ovri/module/common/view/GarrisonRow.h"

#include "ovri/module/common/AvatarView.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/language.h"

namespace ovri {
namespace {

constexpr double KEY_HEIGHT = 46;

}  // namespace

GarrisonRow::GarrisonRow(double width, UIPushButton::Options order) : ListRow({.width = width, .height = 120 - GAP}) {
    order.text = getLang("main_1015");
    order.y = KEY_OFFSET;
    order.height = KEY_HEIGHT;
    order.click = [this] { giveOrder(); };
    // The width is read before `order` is moved into the first key, so that the second key can get
    // the same one.
    const double keyWidth = order.width;
    _order = putAside<UIPushButton>(std::move(order));
    _sendBack = putAside<UIPushButton>({.name = "sendBack",
                                        .text = getLang("main_1014"),
                                        .y = -KEY_OFFSET,
                                        .width = keyWidth,
                                        .height = KEY_HEIGHT,
                                        .click = [this] { sendBack(); }});
    putIcon<Picture>({.file = "image/common/install_headBg.png"});
    _head = putIcon<AvatarView>({});
}

// The record must be stored before defends() is asked, as that reads _garrison. A defending troop
// gets the red key with its own text, and a troop in another state gets the blue one.
void GarrisonRow::showTroop(const FriendGarrison& garrison) {
    _garrison = garrison;
    _head->show({.head = garrison.headId});
    setTitle(join(verbatim(garrison.roleName), " Lv.", garrison.lv));
    _order->setButtonImageAll(defends() ? BUTTON_RED : BUTTON_BLUE);
    _order->setButtonLabelString(getLang(defends() ? "main_1013" : "main_1015"));
}

void GarrisonRow::showPresence() {
    setDetail(getLang("main_1016"), Text::GOOD.colour);
}

}  // namespace ovri
