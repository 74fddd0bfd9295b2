#include "ovri/module/guideModule/view/GuideBubble.h"

#include "ovri/data/AvatarTables.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/common/layout/kit.h"

namespace ovri {
namespace {

constexpr Size PLATE{360, 108};
constexpr double LETTER_TIME = 0.03;

/// Where the next bubble is told from the last.
constexpr Event<Int64> SAID{EventName::GUIDE_BUBBLE_COMPLETE.name};

}  // namespace

GuideBubble::GuideBubble()
    : _plate(put<Picture>(*this, {.file = "image/guide/bubble_bg.png",
                                  .insets = Rect{60, 60, 10, 10},
                                  .x = PLATE.width / 2,
                                  .y = PLATE.height / 2,
                                  .width = PLATE.width,
                                  .height = PLATE.height})),
      _head(put<Picture>(*this, {.scale = 0.9, .x = 7, .y = 22, .anchor = BOTTOM_LEFT})),
      _label(put<Text>(*this, {.style = {18, LABEL_COLOR_3}, .wrap = true, .x = 95, .y = 90, .width = 245})) {}

void GuideBubble::setData(const Line& line, double endTime, Callback endCallBack) {
    _line = line;
    _endCallBack = std::move(endCallBack);
    _text = line.named ? getLang(line.des, verbatim(the<RoleManager>().getRoleName())) : getLang(line.des);
    _head->setPicture(getHeadUrl(line.head));
    _plate->setFlipX(line.mirrored);
    _label->setText("");
    cancelAllTimers();
    const int length = static_cast<int>(characters(_text).size());
    every("print", LETTER_TIME, {.count = std::max(length, 1)}, [=, this](const Tick& tick) {
        bubblePrint(tick.count);
        if (tick.count >= length) after("wait", endTime, [this] { removeBubble(); });
    });
}

void GuideBubble::bubblePrint(int count) {
    String shown;
    for (const Character& each : characters(_text)) {
        if (count-- > 0) shown += each.bytes;
    }
    _label->setText(shown);
}

void GuideBubble::removeBubble() {
    cancelAllTimers();
    _label->setText("");
    dispatchEvent(SAID, _line.id);
    detach();
    setScale(1);
    if (const Callback over = std::exchange(_endCallBack, nullptr)) over();
}

}  // namespace ovri
