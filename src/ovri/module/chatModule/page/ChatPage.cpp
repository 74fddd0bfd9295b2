/*
 * Works out how much of the body a chat list may fill and builds the bars that take some of it.
 * putHeader() notes the height it uses in _headerHeight and listArea() subtracts it, so a page
 * puts its header before it asks for the area of its list.
 */
#include "ovri/module/chatModule/page/ChatPage.h"

#include "ovri/module/chatModule/ChatModData.h"
#include "ovri/module/common/layout/Body.h"

namespace ovri {
namespace {

constexpr Size HEADER{630, 68};

}  // namespace

// Without a header and with above at 0, only the 84 of the channel keys goes off the body's
// height; with a header it is 84 + 76 = 160.
Rect ChatPage::listArea(double above) const {
    const double bottom = KEYS_HEIGHT + above;
    return {0, bottom, display::width(), Body::below(Body::TITLE_HEIGHT).height - _headerHeight - bottom};
}

Ref<Node> ChatPage::putHeader(const String& title) {
    // The bar of 68 gets 76, which leaves 4 free above and below it, as its centre lies 38 under
    // the title.
    _headerHeight = HEADER.height + 8;
    const auto bar = put<Picture>(_root, {.file = "image/chat/chat_top_bg.png",
                                          .stretch = true,
                                          .x = display::cx(),
                                          .fromTop = Body::TITLE_HEIGHT + _headerHeight / 2,
                                          .width = HEADER.width,
                                          .height = HEADER.height});
    put<Text>(bar, {.text = verbatim(title),
                    .style = Text::GOLD,
                    .size = 24,
                    .align = Align::Centre,
                    .x = HEADER.width / 2,
                    .y = HEADER.height / 2,
                    .width = 460});
    return bar;
}

void ChatPage::putBackHeader(const String& title) {
    put<UIPushButton>(putHeader(title),
                      {.name = "back", .skin = "image/chat/btn_back.png", .x = 40, .y = HEADER.height / 2, .click = [] {
                           dispatchEvent(CHAT_SHOW_TAB, {.tabId = ChatTab::PARTNERS});
                       }});
}

}  // namespace ovri
