#include "ovri/module/mainModule/view/GarrisonCell.h"

#include "ovri/manager/LoginManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/module/common/AvatarView.h"
#include "ovri/module/common/alert.h"
#include "ovri/module/common/language.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/util/TimeFormat.h"

namespace ovri {
namespace {

constexpr double KEY_WIDTH = 130, KEY_HEIGHT = 46, KEY_OFFSET = 26;

}  // namespace

GarrisonCell::GarrisonCell()
    : ListRow({.width = WIDTH, .height = 120 - GAP}),
      _toggle(putAside<UIPushButton>({.name = "toggle",
                                      .text = getLang("main_1015"),
                                      .y = KEY_OFFSET,
                                      .width = KEY_WIDTH,
                                      .height = KEY_HEIGHT,
                                      .click = [this] { onToggleClick(); }})),
      _sendBack(putAside<UIPushButton>({.name = "sendBack",
                                        .text = getLang("main_1014"),
                                        .y = -KEY_OFFSET,
                                        .width = KEY_WIDTH,
                                        .height = KEY_HEIGHT,
                                        .click = [this] { onSendBackClick(); }})) {
    putIcon<Picture>({.file = "image/common/install_headBg.png"});
    _head = putIcon<AvatarView>({});
}

void GarrisonCell::show(const FriendGarrison& garrison) {
    _garrison = garrison;
    _head->show({.head = garrison.headId});
    setTitle(join(verbatim(garrison.roleName), " Lv.", garrison.lv));

    const bool defends = garrison.state == GARRISON_DEFENDING, hasArrived = garrison.arrivalTime < serverTime();
    _toggle->setVisible(defends || hasArrived);
    _toggle->setButtonImageAll(defends ? BUTTON_RED : BUTTON_BLUE);
    _toggle->setButtonLabelString(getLang(defends ? "main_1013" : "main_1015"));
    _toggle->setY(_sendBack->y() + (defends ? 1 : 2) * KEY_OFFSET);
    _sendBack->setVisible(!defends && hasArrived);

    cancel("arrival");
    if (defends) return setDetail(getLang("main_1016"), Text::GOOD.colour);
    every("arrival", 1, {.delay = 0}, [this] { showArrival(); });
}

/// The buttons wait for the server to confirm the arrival.
void GarrisonCell::showArrival() {
    const double left = static_cast<double>(_garrison.arrivalTime) - serverTime();
    setDetail(left > 0 ? getLang("main_1018", formatTime(left)) : getLang("main_1017"));
    if (left <= 0) cancel("arrival");
}

void GarrisonCell::onToggleClick() const {
    const bool standsBy = _garrison.state == GARRISON_STANDING_BY;
    the<WorldManager>().reqSetGarrisonState(_garrison.id, standsBy ? GARRISON_DEFENDING : GARRISON_STANDING_BY);
}

void GarrisonCell::onSendBackClick() const {
    showAlert({.type = "GarrisonCell:onSendBackClick", .text = getLang("main_1019"), .today = true},
              [id = _garrison.id] { the<WorldManager>().reqRepatriateGarrison(id); });
}

}  // namespace ovri
