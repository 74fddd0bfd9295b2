/*
 * Draws a list cell in one of two guises: a time beside a rich text, or a key that runs the
 * callback for more. The constructor builds both, and show() makes one visible, fills the texts
 * and sets the height, so one cell can show different lines in turn.
 */
#include "ovri/module/teamModule/InfoCenterCell.h"

#include "ovri/manager/ChatManager.h"
#include "ovri/module/common/chatText.h"

namespace ovri {
namespace {

constexpr double LEAST_HEIGHT = 88, PADDING = 12, AIR = 20;
constexpr double TEXT_LEFT = InfoCenterCell::TIME_WIDTH + PADDING;

}  // namespace

InfoCenterCell::InfoCenterCell(const Callback& more) : Node({.width = WIDTH, .height = LEAST_HEIGHT}) {
    _news = put<Node>(*this, {});
    put<Picture>(
        _news,
        {.file = "image/common/line4.png", .stretch = true, .x = WIDTH / 2, .width = WIDTH - 2 * PADDING, .height = 2});
    _time = put<Label>(
        _news, {.size = Text::MUTED.size, .colour = Text::MUTED.colour, .align = Align::Centre, .x = TIME_WIDTH / 2});
    _text =
        put<UIRichText>(_news, {.x = TEXT_LEFT,
                                .width = WIDTH - TEXT_LEFT - PADDING,
                                .anchor = CENTER_LEFT,
                                .touched = [](const String& tag, Point) { the<ChatManager>().chatInfoLinkto(tag); }});
    _more = put<UIPushButton>(*this, blueKey("more", getLang("common_10023"), more));
    _more->setPosition({WIDTH / 2, LEAST_HEIGHT / 2});
}

void InfoCenterCell::show(const NewsLine& line) {
    const bool isKey = line.form == NewsLine::Form::MoreKey;
    _more->setVisible(isKey);
    _news->setVisible(!isKey);
    _time->setText(localTime("%m-%d \n%H:%M", static_cast<double>(line.time)));
    _text->setTable(line.form == NewsLine::Form::Markup ? generateWordMsgToTable(line.text)
                                                        : colourRuns(line.text, CHAT_TEXT_SIZE));
    // The text gets 20 of air above and below, with 88 as the least: a text 100 high makes a cell
    // of 140, one of 40 stays at 88.
    setSize({WIDTH, std::max(LEAST_HEIGHT, _text->height() + 2 * AIR)});
    // The height changed above, so both texts are centred anew.
    _time->setY(height() / 2);
    _text->setY(height() / 2);
}

}  // namespace ovri
