#pragma once

#include "engine/frame.h"
#include "engine/node.h"
#include "engine/painter.h"

namespace ovri {

struct FrameOptions;

/// Shows a sheet frame or a picture file, whole or as a nine-slice. A missing picture is an empty node and a log line.
class Picture : public Node {
public:
    struct Options {
        String file;                 // "#common/bg7.png" or "image/login/logo.png"; may be empty
        bool stretch = false;        // a nine-slice whose middle third is stretched to width and height
        std::optional<Rect> insets;  // a nine-slice with this middle, counted from the upper left
        double scale = 1;
        bool flipX = false;
        Blend blend = Blend::Normal;
        PLACE
    };

    explicit Picture(const Options& options);

    /// False, and the old picture stays, if there is none of that name. A nine-slice keeps its set size.
    bool setPicture(std::string_view name);
    void setFrame(Frame frame);
    void clearPicture() { setFrame({}); }
    /// The name of the picture on show, without "#"; empty if there is none.
    const String& file() const { return _frame.name; }
    /// The size of the picture itself, whatever setSize() said.
    Size naturalSize() const { return _frame.size; }

    /// Stretches a nine-slice; on a plain picture it changes only the box.
    void setSize(Size size) override;
    /// Mirrors the own picture, not the children.
    void setFlipX(bool flip);
    void setFlipY(bool flip);
    void setBlend(Blend blend);

    /// A picture has one filter at a time and keeps it when the picture changes.
    void applyGray(bool gray) override;
    void applyTint(double r, double g, double b) override;
    bool gray() const { return _filter.gray; }
    const Filter& filter() const { return _filter; }

protected:
    void paint(Painter& painter, const Paint& how) override;

    const Frame& frame() const { return _frame; }
    Ink inkFor(const Paint& how) const { return {how.colour, how.opacity, _blend, _filter}; }

private:
    friend void playFrames(Borrowed<Picture>, std::string_view, const FrameOptions&);
    friend void stopFrames(Borrowed<Picture>);

    void setFilter(const Filter& filter);
    Transform flipped(const Transform& toWorld, Size drawn) const;
    void paintSlices(Painter& painter, const Paint& how) const;

    Frame _frame;
    Filter _filter;
    Blend _blend = Blend::Normal;
    bool _flipX = false;
    bool _flipY = false;
    bool _sliced = false;
    bool _widthSet = false;  // a side that is not set follows the picture
    bool _heightSet = false;
    std::optional<Rect> _insets;
    ActionId _animation = ActionId::None;
};

struct GrayOptions {
    bool children = true;
    bool disable = true;  // grey buttons take no touches
};

void setGray(Borrowed<Node> node, bool gray, const GrayOptions& options = {});

/// Multiplies the node's own picture; factors go up to 4, and 1 takes the filter off.
void setTint(Borrowed<Node> node, double r, double g, double b);
void setTint(Borrowed<Node> node, double factor);

/// Whether a loaded sheet or a file has a picture of that name. Logs nothing.
bool hasPicture(std::string_view name);

/// A rectangle of one colour, as large as the screen unless a size is given.
class ColourLayer : public Node {
public:
    struct Options {
        Colour colour = BLACK;
        double opacity = OPAQUE;
        PLACE
    };

    explicit ColourLayer(const Options& options);

protected:
    void paint(Painter& painter, const Paint& how) override;
};

/// A rectangle whose colour changes along a vector.
class GradientLayer : public Node {
public:
    struct Options {
        Colour from = BLACK;
        double fromOpacity = OPAQUE;
        Colour to = BLACK;
        double toOpacity = OPAQUE;
        Point along{0, -1};
        PLACE
    };

    explicit GradientLayer(const Options& options);

protected:
    void paint(Painter& painter, const Paint& how) override;

private:
    Vertex _from, _to;  // of which only colour and opacity count
    Point _along;
};

/// A straight line between two points around the node's position.
class Line : public Node {
public:
    struct Options {
        Point from;
        Point to;
        double thickness = 1;
        Colour colour;
        PLACE
    };

    explicit Line(const Options& options);

protected:
    void paint(Painter& painter, const Paint& how) override;

private:
    Point _from, _to;
    double _thickness;
};

/// A picture uncovered like a clock face, from twelve o'clock; in reverse, against the clock.
class Sweep : public Picture {
public:
    struct Options {
        String file;
        bool reverse = false;
        double percent = 0;
        PLACE
    };

    explicit Sweep(const Options& options);

    double percent() const { return _percent; }
    void setPercent(double percent);

protected:
    void paint(Painter& painter, const Paint& how) override;

private:
    bool _reverse;
    double _percent = 0;
};

/// A screen-sized cover with holes in it. The node has no size; its picture lies centred on it.
class Canvas : public Node {
public:
    struct Options {
        bool halfSize = false;  // for one that is drawn anew in every frame
        PLACE
    };

    explicit Canvas(const Options& options);

    void fill(Colour colour, double opacity);
    /// Takes away by the alpha of `picture`. The centre counts from the canvas's lower left corner.
    void erase(std::string_view picture, Point centre, Size size);

protected:
    void paint(Painter& painter, const Paint& how) override;

private:
    Size _covered;
    Ref<Texture> _texture;
};

}  // namespace ovri
