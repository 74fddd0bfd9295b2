#include "ovri/module/common/alerts/AlertBox.h"

#include "engine/log.h"
#include "ovri/module/common/alerts/Window.h"
#include "ovri/util/TextUtil.h"
#include "ovri/util/sortBy.h"
#include "widgets/UIPushButton.h"
#include "widgets/UIRichText.h"
#include "widgets/UIScrollView.h"

namespace ovri {
namespace {

constexpr double MESSAGE_MARGIN = 50, TITLE_ROOM = 40, TITLE_GAP = 6;
constexpr double MESSAGE_SIZE = 20, SMALLEST_SIZE = 14;
constexpr int LONGEST_MESSAGE = 2000;  // characters
constexpr Rect KEY_INSETS{26, 26, 1, 1};

constexpr std::string_view PAUSES[] = {"，", "。", "！", "？", "；", "）"};

/// Neither nothing nor another mark.
bool canBeginRow(std::string_view text) {
    constexpr std::size_t COLOUR_CODE = 7;
    while (text.starts_with('#') && text.size() >= COLOUR_CODE) text.remove_prefix(COLOUR_CODE);
    return !text.empty() && std::ranges::none_of(PAUSES, [&](std::string_view mark) { return text.starts_with(mark); });
}

/// Breaks two rows after the mark nearest to the middle, if each half fits into one.
bool breakAtPause(UIRichText& message, const String& text) {
    std::vector<std::size_t> pauses;
    for (const std::string_view mark : PAUSES) {
        for (auto at = text.find(mark); at != String::npos; at = text.find(mark, at + 1)) {
            const std::size_t next = at + mark.size();
            if (canBeginRow(std::string_view(text).substr(next))) pauses.push_back(next);
        }
    }
    sortBy(pauses, [&](std::size_t pause) { return std::max(pause, text.size() - pause); });
    return std::ranges::any_of(pauses, [&](std::size_t pause) {
        message.setString(text.substr(0, pause) + "\n" + text.substr(pause));
        return message.getLine() == 2;
    });
}

/// Makes it as narrow as it can be without another row, so that none ends with a single character.
void balance(UIRichText& message, const String& text) {
    constexpr double CLOSE_ENOUGH = 8;
    const int rows = message.getLine();
    if (rows < 2 || (rows == 2 && breakAtPause(message, text))) return;
    const auto fits = [&](double width) {
        message.setSize({width, 0});
        message.setString(text);
        return message.getLine() == rows;
    };
    double wide = message.width(), narrow = wide / 2;
    while (wide - narrow > CLOSE_ENOUGH) {
        const double middle = (wide + narrow) / 2;
        (fits(middle) ? wide : narrow) = middle;
    }
    fits(wide);
}

}  // namespace

AlertBox::AlertBox(Size size, FinishHandler finish) : _frame(size), _finish(std::move(finish)) {
    put<Window>(*this, {.width = size.width, .height = size.height});
}

void AlertBox::putMessage(const String& whole, double y, double floor) {
    // A server's words may be of any length: they must run into neither the title nor the keys.
    const double ceiling = _frame.height / 2 - TITLE_ROOM, room = ceiling - floor;
    const double width = _frame.width - 2 * MESSAGE_MARGIN;
    const String text = cutText(whole, LONGEST_MESSAGE).text;
    const auto message = placed<UIRichText>(
        {.text = text, .size = MESSAGE_SIZE, .align = Align::Centre, .space = 1, .width = width, .anchor = CENTER});
    for (double size = MESSAGE_SIZE - 2; size >= SMALLEST_SIZE && message->height() > room; size -= 2) {
        message->setString(text, size);
    }
    if (room > 0 && message->height() > room) {
        message->setString(text, MESSAGE_SIZE);
        put<UIScrollView>(*this, {.name = "message",
                                  .direction = Direction::Vertical,
                                  .viewRect = Rect{-width / 2, floor, width, room - TITLE_GAP}})
            ->addScrollNode(message)
            .scrollToStart();
        return;
    }
    balance(*message, text);
    message->setY(std::min(y, ceiling - message->height() / 2));
    add(message);
}

Ref<UIPushButton> AlertBox::putKey(AlertMode tag, const String& label, double y, NoKey noKey) {
    const bool cancels = tag == AlertMode::NO;
    const bool onlyCloses = tag == AlertMode::OK && !_finish;
    const double offset = tag == AlertMode::OK ? 0 : _frame.width / 4;
    // The back key knows the keys that it may press by their names.
    const char* harmless = cancels && noKey == NoKey::Declines ? "noBtn" : onlyCloses ? "ok" : nullptr;
    return put<UIPushButton>(*this, {.name = harmless  ? harmless
                                             : cancels ? "otherBtn"
                                                       : "yesBtn",
                                     .text = label,
                                     .skin = cancels ? BUTTON_RED : BUTTON_BLUE,
                                     .insets = KEY_INSETS,
                                     .labelSize = 24,
                                     .x = cancels ? -offset : offset,
                                     .y = y,
                                     .click = [this, tag] { onClick(tag); }});
}

void AlertBox::finish(AlertAnswer answer) {
    auto next = AfterAnswer::Close;  // also after a failure, which every further press would only repeat
    guarded([&] { next = _finish(answer); });
    // This very box, not its type: the handler may have cleared all alerts and asked the same again.
    if (next == AfterAnswer::Close) dispose();
}

}  // namespace ovri
