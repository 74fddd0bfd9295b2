#include "ovri/module/chatModule/view/chatRow.h"

#include "widgets/display.h"
#include "widgets/onTap.h"

namespace ovri {

Ref<AvatarView> putChatHead(Node& row, Point centre, double scale) {
    const auto frame =
        put<Picture>(row, {.file = "image/chat/head_bg.png", .scale = scale, .x = centre.x, .y = centre.y});
    const Point middle = frame->size().centre();
    return put<AvatarView>(frame, {.frameY = -10, .pendantY = 50, .x = middle.x, .y = middle.y});
}

RichElement nameRun(String text, Colour colour) {
    return RichTextRun{.text = std::move(text), .size = 24, .colour = colour};
}

RichElement vipMark(UInt32 level) {
    return RichHandler([level] { return createVipNode(level); });
}

RichElement rankMark(int level) {
    return RichHandler([level] { return createJunXianNode(level); });
}

void setLine(UIRichText& line, const RichElements& elements, double room) {
    line.setTable(elements);
    line.setScale(line.width() > room ? room / line.width() : 1);
}

ChatListRow::ChatListRow(double nameY, Callback tapped) {
    setSize(SIZE);
    setAnchor(CENTER);
    put<Picture>(*this, {.file = "#common/bg3.png",
                         .insets = CELL_SCALE9_2,
                         .x = SIZE.width / 2,
                         .y = SIZE.height / 2,
                         .width = SIZE.width - 10,
                         .height = SIZE.height - 4});
    _head = putChatHead(*this, {64, SIZE.height / 2}, 1);
    _name = put<UIRichText>(*this, {.layout = VerticalAlign::Centre, .x = TEXT_X, .y = nameY, .anchor = CENTER_LEFT});
    onTap(*this, {.press = Press::Shrink}, std::move(tapped));
}

}  // namespace ovri
