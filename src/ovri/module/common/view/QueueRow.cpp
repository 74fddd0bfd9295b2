/*
 * Shows one order of a queue in a row that can be filled again and again. showOrder() stores the
 * order and switches between a waiting text and a running countdown. The two keys read _order when
 * tapped, so they act on the order shown last.
 */
#include "ovri/module/common/view/QueueRow.h"

#include "engine/format.h"
#include "ovri/module/common/itemTitle.h"
#include "ovri/module/language.h"

namespace ovri {

QueueRow::QueueRow() : ListRow({.height = 115}) {
    _progressBar = put<Countdown>(*this, {.first = -1, .size = 16, .x = 263, .y = 24, .width = 260});
    _waiting = put<Text>(*this, {.text = getLang("common_10033"), .style = Text::MUTED, .x = 133, .y = 24});
    put<UIPushButton>(*this, {.name = "cancel",
                              .skin = BUTTON_RED,
                              .size = BUTTON_SIZE_1,
                              .icon = "#common/btn_close2.png",
                              .x = 470,
                              .y = 58,
                              .click = [this] { _order.cancel(); }});
    // The minutes come from the seconds that the bar shows at the tap, because _order.left dates
    // from the moment when the order was shown.
    _speedBtn = put<UIPushButton>(
        *this,
        {.name = "speed", .size = BUTTON_SIZE_1, .icon = "#common/img_goto.png", .x = 570, .y = 58, .click = [this] {
             _order.speedUp(TimeLeft::fromNow(_progressBar->secondsShown()).startedMinutes());
         }});
}

void QueueRow::showOrder(Order order) {
    // `order` is moved from here, so what follows reads _order.
    _order = std::move(order);
    tag = _order.id;
    showItem(_order.itemId);
    setTitle(join(itemTitle(_order.itemId), "*", _order.count), itemColour(_order.itemId));
    setDetail(_order.detail);
    _waiting->setVisible(_order.isWaiting);
    _speedBtn->setGray(_order.isWaiting);
    setGray(*_speedBtn->getIcon(), _order.isWaiting);
    _progressBar->setVisible(!_order.isWaiting);
    // A waiting order also stops the countdown, since a reused row may still be running that of
    // its last order.
    _order.isWaiting ? _progressBar->stop() : _progressBar->start(_order.left, _order.total);
}

}  // namespace ovri
