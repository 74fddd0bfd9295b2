#pragma once

#include "engine/format.h"
#include "engine/node.h"

namespace ovri {

enum class Align { Left, Centre, Right };
enum class VerticalAlign { Top, Centre, Bottom };

struct Outline {
    Colour colour = BLACK;
    double width = 1;
};

struct Shadow {
    Colour colour = BLACK;
    Point offset{1, -1};
};

/// A text in the one font, measured at once. Without a width it breaks only at "\n"; with one also between Chinese
/// characters and at blanks. No text makes it fail.
class Label : public Node {
public:
    struct Options {
        String text;
        double size = 20;
        Colour colour;
        Align align = Align::Left;
        VerticalAlign verticalAlign = VerticalAlign::Top;
        std::optional<Outline> outline;
        std::optional<Shadow> shadow;
        PLACE
    };

    explicit Label(const Options& options);

    const String& text() const;
    void setText(String text);
    double fontSize() const;
    void setFontSize(double size);
    void setAlign(Align align, VerticalAlign verticalAlign = VerticalAlign::Top);
    void setOutline(std::optional<Outline> outline);
    void setShadow(std::optional<Shadow> shadow);
    /// Sets the box; a side of 0 follows the text.
    void setSize(Size box) override;

    void applyGray(bool gray) override;
    String shownText() const override { return text(); }

protected:
    void paint(Painter& painter, const Paint& how) override;
};

/// The width of one line.
double textWidth(std::string_view text, double size);
double lineHeight(double size);

}  // namespace ovri
