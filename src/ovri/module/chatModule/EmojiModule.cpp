/*
 * Lays the emoji out on pages of seven by three, with a row of dots that shows the current page. A
 * click sends CHAT_SELECT_EMOJI and leaves the panel open; a touch that starts and ends beside the
 * panel closes it. The whole content is built in doLoad and removed in doUnLoad, so a second
 * opening does not stack a second panel on the first.
 */
#include "ovri/module/chatModule/EmojiModule.h"

#include "ovri/data/ChatTables.h"
#include "ovri/module/chatModule/ChatEvents.h"
#include "ovri/module/chatModule/EmojiData.h"
#include "widgets/UINewPageView.h"
#include "widgets/UIPushButton.h"

namespace ovri {
namespace {

constexpr int COLUMNS = 7, ROWS = 3;
constexpr double DOT_PITCH = 60;

String dotFile(bool lit) {
    return lit ? "image/common/slider_on.png" : "image/common/slider_off.png";
}

void putPages(Node& panel) {
    const auto pages = put<UINewPageView>(panel, {.name = "emojis",
                                                  .viewRect = Rect{0, 60, 640, 250},
                                                  .column = COLUMNS,
                                                  .row = ROWS,
                                                  .columnSpace = 10,
                                                  .rowSpace = 10,
                                                  .padding = {.left = 70, .top = 20, .bottom = 40}});
    int count = 0;
    // The ids must run from 1 without a gap, because the first missing row ends the loop and hides
    // whatever follows it.
    while (auto* emoji = row<EmojiCfg>(count + 1)) {
        const auto cell = pages->newItem();
        // On the cell's corner, for which the padding is made.
        put<UIPushButton>(cell, {.name = join("emoji", emoji->id), .skin = emoji->frame(), .click = [id = emoji->id] {
                                     dispatchEvent(CHAT_SELECT_EMOJI, {id});
                                 }});
        pages->addItem(cell, ++count);
    }

    // Rounds up: 21 emoji fill one page, 22 need (22 + 20) / 21 = 2, and none give no page and no
    // dot.
    const int pageCount = (count + COLUMNS * ROWS - 1) / (COLUMNS * ROWS);
    std::vector<Ref<Picture>> dots;
    for (int page = 0; page < pageCount; ++page) {
        // The dots are centred as a group: three stand at -60, 0 and 60 from the middle, two at
        // -30 and 30. Dividing by 2.0 keeps the half step for an even number.
        const double x = display::cx() + (page - (pageCount - 1) / 2.0) * DOT_PITCH;
        dots.push_back(put<Picture>(panel, {.file = dotFile(page == 0), .x = x, .y = 40}));
    }
    pages->setTotalPagesNum(pageCount);
    pages->onTouch([dots](const PageEvent& event) {
        // The page view counts its pages from 1, unlike the loop that made the dots.
        for (int page = 1; const auto& dot : dots) dot->setPicture(dotFile(page++ == event.pageIdx));
    });
    pages->reload();
}

}  // namespace

void EmojiModule::doLoad(const LoadData& data) {
    const auto* given = data.as<EmojiData>();
    const LoadData::Place corner = given ? given->pos : LoadData::Place{};
    const auto outside = put<Node>(_root, {.width = display::width(), .height = display::height()});
    const auto panel = put<Picture>(_root, {.file = "image/common/tips_bg.png",
                                            .insets = COMMON_9IMAGES_1,
                                            .x = corner.x,
                                            .y = corner.y,
                                            .width = display::width(),
                                            .height = 280,
                                            .anchor = BOTTOM_LEFT});
    outside->onTouch([this, area = panel->box()](const Touch& touch) {
        // Both ends of the touch must lie outside, so a swipe through the pages that slips off the
        // panel does not close it.
        if (touch.phase == Phase::Ended && !area.contains(touch.start) && !area.contains(touch.at)) close();
        return true;
    });
    putPages(*panel);
}

SCREEN(EmojiModule)

}  // namespace ovri
