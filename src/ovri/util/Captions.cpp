/*
 * Builds captions as node trees: text on a plate, an arrow with such a text beside it, and a
 * speech bubble. The word and the bubble lay out their rich text first and size the picture behind
 * it from the result. The navigator reuses the word and only places it, while wordVertical works
 * on the string alone.
 */
#include "ovri/util/Captions.h"

#include "engine/picture.h"
#include "widgets/display.h"

namespace ovri {
namespace {

/// From the arrow's position to the middle of its text.
Point placeBeside(Side side, Size arrow, Size word) {
    // The table follows the order of Side, so the two must change together. Half the word is added
    // because the word is placed by its middle: an arrow 40 wide and a word 230 wide give 155.
    const double across = arrow.width + word.width / 2, up = arrow.height + word.height / 2;
    const Point places[] = {{across, 0}, {0, -up}, {-across, 0}, {0, up}};
    return places[static_cast<int>(side)];
}

}  // namespace

Ref<Node> createWord(std::string_view text, const WordOptions& options) {
    constexpr Size MARGINS{30, 20};
    constexpr double TEXT_RAISE = 2;

    auto word = placed<Node>({.anchor = CENTER});
    auto rich =
        put<UIRichText>(word, {.text = String(text), .size = options.size, .width = options.width, .anchor = CENTER});
    // Needs the text laid out. Text of 160 by 24 gives a node of 190 by 44, with the text's middle
    // at 95, 24.
    word->setSize({rich->width() + MARGINS.width, rich->height() + MARGINS.height});
    rich->setPosition(word->size().centre() + Point{0, TEXT_RAISE});
    if (!options.background.empty()) {
        put<Picture>(word, {.file = options.background,
                            .stretch = true,
                            .width = word->width(),
                            .height = word->height(),
                            .anchor = BOTTOM_LEFT,
                            .z = -1});
    }
    return word;
}

Ref<Node> addNavigator(Borrowed<Node> parent, Point at, const NavigatorOptions& options) {
    auto navigator = put<Node>(parent, {.x = at.x, .y = at.y, .z = 5});
    auto arrow = put<Picture>(navigator, {.file = options.file, .anchor = options.anchor});
    arrow->setRotation(90 * static_cast<int>(options.side));
    if (!options.steps.empty()) arrow->run(forever(sequence(options.steps)));

    auto word = createWord(options.text, options.word);
    word->setPosition(placeBeside(options.side, options.size.value_or(arrow->size()), word->size()));
    navigator->add(word);
    return navigator;
}

Ref<Node> createBubbleTalk(const BubbleOptions& options) {
    constexpr Size SMALLEST{220, 71};
    constexpr double ONE_LINE = 40, AROUND_TEXT = 45;

    auto bubble = make<Node>();
    auto inner = put<Node>(bubble, {.x = options.offset.x, .y = options.offset.y});
    auto rich = put<UIRichText>(
        inner,
        {.text = options.text, .size = DEFAULT_TTF_FONT_SIZE, .x = 5, .y = 33, .width = 180, .anchor = BOTTOM_CENTER});
    // Must come before the picture below, whose height is read from the text as it then stands.
    if (!options.elements.empty()) rich->setTable(options.elements);
    // Text 39 high keeps the smallest height, 71; text 60 high gets 105.
    put<Picture>(inner, {.file = options.background,
                         .insets = Rect{80, 20, 1, 1},
                         .flipX = options.tail != Side::Left,
                         .width = SMALLEST.width,
                         .height = rich->height() < ONE_LINE ? SMALLEST.height : rich->height() + AROUND_TEXT,
                         .anchor = BOTTOM_CENTER,
                         .z = -1});
    return bubble;
}

String wordVertical(std::string_view text) {
    String column;
    for (const Character& character : characters(text)) {
        // One byte means ASCII in UTF-8. It is skipped before the line break is added, so "A甲B乙"
        // gives two lines and no empty one.
        if (character.bytes.size() == 1) continue;
        if (!column.empty()) column += '\n';
        column += character.bytes;
    }
    return column;
}

}  // namespace ovri
