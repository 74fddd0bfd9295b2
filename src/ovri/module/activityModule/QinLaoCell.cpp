/*
 * Shows one resource in either of two forms, chosen by the tab passed to show(): the leader with a
 * medal, or the number of amounts reached. The same cell can be filled again for another tab or
 * resource, so show() sets every part that differs between them.
 */
#include "ovri/module/activityModule/QinLaoCell.h"

#include "ovri/module/common/Badge.h"
#include "ovri/module/common/ClaimButton.h"
#include "ovri/module/common/layout/keys.h"
#include "ovri/module/language.h"

namespace ovri {
namespace {

constexpr double ROW_HEIGHT = 76, RIM = 24, BESIDE_MEDAL = 94;
constexpr const char* NAMES[QinLaoCell::RESOURCES] = {"晶矿", "铁矿", "石油", "电能", "硅矿"};

String amountsReached(const ActDetail& detail, int resource) {
    // Every status but NOT_YET counts as reached, whether or not it still waits to be claimed.
    const auto reached =
        std::ranges::count_if(detail.subStatus, [](UInt16 status) { return status != ClaimStatus::NOT_YET; });
    return getLang("activity_1100", NAMES[resource - 1], reached, 4);
}

}  // namespace

QinLaoCell::QinLaoCell(double width, Handler<int> look)
    : ListRow({.well = false,
               .button = blueKey("look", "", [this, look = std::move(look)] { look(_resource); }),
               .width = width,
               .height = ROW_HEIGHT}),
      _medal(put<Picture>(*this, {.file = "image/rank/rank1.png", .x = 50, .y = ROW_HEIGHT / 2})),
      _text(put<Text>(*this, {.style = Text::NAME, .y = ROW_HEIGHT / 2})),
      _badge(put<Badge>(button(), {.autoHide = true, .x = 62, .y = 22, .z = 1})) {}

void QinLaoCell::show(const ActDetail& detail, Tab tab, int resource) {
    const bool ranks = tab == RANKS;
    // The button's handler reads this at the tap, so a cell that is filled again passes on its new
    // resource.
    _resource = resource;
    _medal->setVisible(ranks);
    _text->setX(ranks ? BESIDE_MEDAL : RIM);
    // The width is worked out from the text's x, so the line above has to come first.
    _text->setSize({width() - _text->x() - button().getButtonSize().width - RIM, 0});
    if (ranks) {
        _text->setText(detail.value1.empty() ? "虚位以待" : verbatim(detail.value1));
        _badge->updateNum(detail.status == ClaimStatus::READY ? 1 : 0);
    } else {
        _text->setText(amountsReached(detail, resource));
        _badge->updateNum(detail.status);
    }
    // Rankings have a label for each resource: resource 3 takes "activity_1103".
    setButton(BUTTON_BLUE, ranks ? getLang(join("activity_110", resource)) : getLang("common_10003"));
}

}  // namespace ovri
