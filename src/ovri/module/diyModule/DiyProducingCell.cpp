#include "ovri/module/diyModule/DiyProducingCell.h"

#include "ovri/manager/BagManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/common/alert.h"
#include "ovri/module/common/itemTitle.h"
#include "ovri/module/common/language.h"

namespace ovri {

DiyProducingCell::DiyProducingCell() : ListRow({.height = 116}) {
    _progressBar = put<Countdown>(*this, {.first = -1, .size = 16, .x = 263, .y = 24, .width = 260});
    _waiting = put<Text>(*this, {.text = getLang("common_10033"), .style = Text::MUTED, .x = 133, .y = 24});
    put<UIPushButton>(*this, {.name = "cancel",

                              .skin = BUTTON_RED,
                              .size = BUTTON_SIZE_1,
                              .icon = "#common/btn_close2.png",
                              .x = 470,
                              .y = 58,
                              .click = [this] { onCancelClick(); }});
    _speedBtn = put<UIPushButton>(*this, {.name = "speed",

                                          .size = BUTTON_SIZE_1,
                                          .icon = "#common/img_goto.png",
                                          .x = 570,
                                          .y = 58,
                                          .click = [this] { onSpeedClick(); }});
}

void DiyProducingCell::show(const DiyProduction& order) {
    const bool isMaking = order.status == DIY_MAKING;
    _index = order.index;
    showItem(order.itemId);
    setTitle(join(itemTitle(order.itemId), "*", order.count), itemColour(order.itemId));
    setDetail(getLang("diy_itemsAmount_text", the<BagManager>().getBaseItemAmount(order.itemId)));
    _waiting->setVisible(!isMaking);
    _speedBtn->setGray(!isMaking);
    setGray(*_speedBtn->getIcon(), !isMaking);
    _progressBar->setVisible(isMaking);
    isMaking ? _progressBar->start(timeLeftOf(order), order.ttlTime) : _progressBar->stop();
}

void DiyProducingCell::onSpeedClick() const {
    const Int64 price =
        TimeLeft::fromNow(_progressBar->secondsShown()).startedMinutes() * commonSettings().zhizao_jinBi;
    showAlert({.type = "DiyProducingCell:onSpeedClick", .text = getLang("diy_buy_time", price), .today = true},
              [index = _index] { the<DiyManager>().reqSpeedUpRepack(index); });
}

void DiyProducingCell::onCancelClick() const {
    showAlert({.type = "DiyProducingCell:onCancelClick", .text = getLang("diy_cancel_tip"), .today = true},
              [index = _index] { the<DiyManager>().reqCancelDiyList(index); });
}

}  // namespace ovri
