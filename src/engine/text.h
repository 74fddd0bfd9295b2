#pragma once

#include "engine/format.h"
#include "engine/node.h"
#include "engine/typeset.h"

namespace ovri {

enum class Align { Left, Centre, Right };
enum class VerticalAlign { Top, Centre, Bottom };

/// The share of the free room that lies left of, or above, what is aligned.
constexpr double shareBefore(Align align) {
    return align == Align::Left ? 0 : align == Align::Centre ? 0.5 : 1;
}
constexpr double shareBefore(VerticalAlign align) {
    return align == VerticalAlign::Top ? 0 : align == VerticalAlign::Centre ? 0.5 : 1;
}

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
    /// The same text in the same look, at the origin and without a parent.
    Ref<Label> clone() const;

    const String& text() const { return _text; }
    void setText(String text);
    double fontSize() const { return _fontSize; }
    void setFontSize(double size);
    void setOutline(std::optional<Outline> outline);
    /// Sets the box; a side of 0 follows the text. Lines beyond a set height are left out, but never the first.
    void setSize(Size box) override;

    /// The part of the box that the letters take.
    Rect inkBox() const;
    bool leavesLinesOut() const { return shownRows() < _typeset.rows().size(); }

    void applyGray(bool gray) override;
    String shownText() const override { return text(); }

protected:
    void paint(Painter& painter, const Paint& how) override;

private:
    struct Pass;

    void typeset();
    double rasterScale(const Transform& toWorld);
    std::size_t shownRows() const;
    void paintRows(Painter& painter, const Pass& pass) const;
    void paintRow(Painter& painter, const Pass& pass, const Typeset::Row& row, Point start) const;

    String _text;
    Typeset _typeset;
    Size _box;
    double _fontSize;
    Align _align;
    VerticalAlign _verticalAlign;
    std::optional<Outline> _outline;
    std::optional<Shadow> _shadow;
    std::optional<double> _paintedScale;
    bool _gray = false;
};

/// The width of one line.
double textWidth(std::string_view text, double size);
/// From one line to the next, and the height of a label of one line.
double lineHeight(double size);

}  // namespace ovri
