#include "ovri/module/common/manager/TipsWordManager.h"

#include "engine/picture.h"
#include "ovri/data/Layer.h"
#include "widgets/UIRichText.h"
#include "widgets/display.h"

namespace ovri {
namespace {

constexpr std::string_view DEFAULT_BAND = "image/tips/tips_bg.png";
constexpr double TIP_FROM_TOP = 385, TIP_MARGIN = 10;

void putBand(Node& line, std::string_view file) {
    const auto band =
        put<Picture>(line, {.file = String(file), .stretch = true, .width = display::width(), .height = 58});
    band->setOpacity(0);
    band->run(fadeIn(0.1));
}

/// The text slides in, rests, slides out, and takes the line with it.
void putSlidingText(Node& line, std::string_view text) {
    const auto words = put<UIRichText>(line, {.text = String(text), .size = 24, .x = 50, .anchor = CENTER});
    const double room = display::width() - 2 * TIP_MARGIN;
    if (words->width() > room) words->setScale(room / words->width());
    words->setOpacity(0);
    words->run(sequence({wait(0.1), together({fadeIn(0.1), moveTo(0.2, {}).eased(backOut)}), wait(0.9),
                         together({moveBy(0.5, {display::cx(), 0}).eased(backInOut), fadeOut(0.4)}),
                         call([&line] { line.remove(); })}));
}

void showFading(const Ref<Node>& notice, Point at, double hold) {
    notice->setPosition(at);
    notice->setCascade(true);
    notice->setOpacity(0);
    layer(LAYER::ALERT_LAYER).add(notice);
    notice->run(sequence({fadeIn(0.5), wait(hold), fadeOut(1), leave()}));
}

}  // namespace

void TipsWordManager::showWord(std::string_view text, std::string_view band) {
    if (text.empty()) return;
    if (const auto shown = _tipsNode.lock()) shown->remove();
    const auto line = put<Node>(layer(LAYER::ALERT_LAYER),
                                {.name = "tipsNode", .x = display::cx(), .y = display::height() - TIP_FROM_TOP});
    line->setCascade(true);
    putBand(*line, band.empty() ? DEFAULT_BAND : band);
    putSlidingText(*line, text);
    _tipsNode = line;
}

void TipsWordManager::showWordFormat(std::string_view pattern, std::initializer_list<FormatArgument> arguments) {
    if (const auto text = format(pattern, arguments)) showWord(*text);
}

void TipsWordManager::showBottomWord(const String& text) {
    const auto panel = make<Node>();
    put<Picture>(panel, {.file = "image/common/input_bg.png", .stretch = true, .width = 533, .height = 73});
    put<Label>(panel, {.text = text, .size = 20});
    showFading(panel, display::centre() - Point{0, 120}, 1.5);
}

void TipsWordManager::showMiddleTips(const Ref<Node>& node) {
    showFading(node, display::centre(), 0.5);
}

MANAGER(TipsWordManager)

}  // namespace ovri
