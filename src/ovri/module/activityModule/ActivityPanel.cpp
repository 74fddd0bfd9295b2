/*
 * Gives the pages of activities a common frame: a body right of the menu, which putBanner(),
 * putNote() and putColumn() fill from the top, and a picture of a ship. A derived constructor lays
 * out the page; after that, updatePanel() runs at each load and on four kinds of messages. It
 * reads its data through details() and steps(), which ask the manager anew at each call and may
 * find nothing yet.
 */
#include "ovri/module/activityModule/ActivityPanel.h"

#include "engine/picture.h"
#include "ovri/core/addEvents.h"
#include "ovri/manager/ActivityManager.h"
#include "ovri/module/activityModule/ActivityMenuCell.h"
#include "ovri/module/common/HelpButton.h"
#include "ovri/module/common/layout/ScrollColumn.h"

namespace ovri {
namespace {

constexpr double GAP = 5, TALL = 1386;
constexpr Colour SHADE = rgb(0x10191f);  // keeps the lines on the chart out of the notes

Rect besideMenu() {
    const Rect whole = Body::below(Body::TITLE_HEIGHT);
    // The lower edge rises by GAP and the height shrinks by as much, so the upper edge stays at
    // the full height.
    return {ActivityMenuCell::WIDTH, GAP, whole.width - ActivityMenuCell::WIDTH, whole.height - GAP};
}

}  // namespace

String periodOf(UInt32 from, UInt32 to) {
    constexpr std::string_view FORMAT = "%m-%d %H:%M";
    return join(localTime(FORMAT, from), "至", localTime(FORMAT, to));
}

ActivityPanel::ActivityPanel(Borrowed<Node> window, const ActState& activity)
    : BasePage(window), _activity(activity), _body(Body::putIn(*_root, besideMenu())) {
    // On a display 1280 high, y is 1280 - 1386 = -106, which pushes the foot of the picture out of
    // sight; from 1386 on it stays at 0.
    _ship = put<Picture>(*_root, {.file = "image/activity/homeward.png",
                                  .x = ActivityMenuCell::WIDTH,
                                  .y = std::min(display::height() - TALL, 0.0),  // a shorter phone has less room
                                  .anchor = BOTTOM_LEFT});
}

void ActivityPanel::registerAll() {
    // Messages are not filtered by activity, so updatePanel() also runs for those about others and
    // must bear being repeated.
    addEvents<ActInfoRsp, ActStateNotify, ActRewardDrawRsp, ActPmtpBuyRsp>(*this, [this] { updatePanel(); });
}

Ref<Node> ActivityPanel::putBanner(const Banner& banner) {
    const Ref<Node> strip = body().top(banner.height);
    put<Picture>(strip, {.file = banner.file, .fromTop = 0, .anchor = TOP_LEFT});
    if (!banner.title.empty()) {
        put<Picture>(strip, {.file = banner.title, .x = strip->width() / 2, .y = strip->height() / 2});
    }
    if (!banner.help.empty()) put<HelpButton>(strip, {.help = banner.help, .x = strip->width() - 38, .fromTop = 36});
    return strip;
}

Ref<Text> ActivityPanel::putNote(const String& text, const TextStyle& style) {
    // Made before its strip, because the height of the wrapped text decides how much of the body
    // it takes: a note 40 high needs a strip of 50.
    auto note = make<Text>(Text::Options{.text = text, .style = style, .wrap = true, .width = WIDTH - 2 * GAP});
    const Ref<Node> strip = body().top(note->height() + 2 * GAP);
    put<ColourLayer>(
        strip,
        {.colour = SHADE, .opacity = 150, .width = strip->width(), .height = strip->height(), .anchor = BOTTOM_LEFT});
    note->setPosition({2 * GAP, strip->height() - GAP});
    strip->add(note);
    return note;
}

Column& ActivityPanel::putColumn() {
    // Takes all the room still left, so banner, notes and foot have to be put before it.
    const Size room = body().size();
    return put<ScrollColumn>(body(), {.gap = ListRow::GAP, .width = room.width, .height = room.height})->column();
}

const ActInfoRsp* ActivityPanel::details() const {
    return the<ActivityManager>().getActivityDetailInfo(id());
}

std::vector<ActDetail> ActivityPanel::steps() const {
    // Without details the list is empty rather than null, so callers can loop over it unchecked.
    return details() ? details()->detailList : std::vector<ActDetail>();
}

}  // namespace ovri
