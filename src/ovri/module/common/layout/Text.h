#pragma once

#include "widgets/UIRichText.h"
#include "widgets/display.h"

namespace ovri {

struct TextStyle {
    double size = 18;
    Colour colour;
};

/// A text in one of the game's styles. It may have colour runs, so what players wrote goes through verbatim() or
/// coloured(). It never leaves its width: one line shrinks, and a wrapped text shrinks to its height, if it has one.
/// Its anchor lies on the side to which it is aligned: in the middle of a line, at the top of a wrapped text.
///
///     put<Text>(row, {.text = verbatim(name), .style = Text::NAME, .x = 20, .y = 80, .width = 300});
class Text : public Node {
public:
    static constexpr TextStyle TITLE{26, LABEL_COLOR_TITLE}, NAME{20, LABEL_COLOR_TITLE};
    static constexpr TextStyle BODY{18, COLOR_MILK_WHITE}, MUTED{18, LABEL_COLOR_TITLE2}, GOLD{20, LABEL_COLOR_1};
    static constexpr TextStyle GOOD{18, LABEL_COLOR_2}, BAD{18, LABEL_COLOR_RED};

    struct Options {
        String name;
        String text;
        TextStyle style = BODY;
        std::optional<double> size;  // in place of the style's
        Align align = Align::Left;
        bool wrap = false;
        PLACE
    };

    explicit Text(const Options& options);

    const String& text() const { return _options.text; }
    void setText(String text);
    /// With another colour for what has none of its own.
    void setText(String text, Colour colour);
    void setStyle(const TextStyle& style);
    /// Sets the room; a side of 0 follows the text.
    void setSize(Size room) override;

private:
    void typeset();

    Options _options;
    Ref<UIRichText> _runs;
};

}  // namespace ovri
