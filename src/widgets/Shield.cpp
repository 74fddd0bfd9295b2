/*
 * Darkens the screen around a hole and sorts touches by that same hole. The hole is worked out
 * once, at construction, for both the drawing and inHole(). A filter, when given, replaces it for
 * touches but not for the drawing.
 */
#include "widgets/Shield.h"

#include "engine/picture.h"

namespace ovri {
namespace {

Rect holeOf(const Shield::Options& options) {
    const Size own = placed<Picture>({.file = options.shape})->size();
    const Size size{options.hole.width > 0 ? options.hole.width : own.width,
                    options.hole.height > 0 ? options.hole.height : own.height};
    const Point corner = options.centre - size.centre();
    return {corner.x, corner.y, size.width, size.height};
}

/// The pixels of a picture as large as the screen would take longer to get than a frame has: only the ground of the
/// hole is one.
void putHoledCover(Node& shield, const Rect& hole, const String& shape, double dim) {
    const auto putDark = [&](const Rect& part) {
        if (part.empty()) return;
        put<ColourLayer>(shield, {.opacity = dim,
                                  .x = part.x,
                                  .y = part.y,
                                  .width = part.width,
                                  .height = part.height,
                                  .anchor = BOTTOM_LEFT});
    };
    const Rect screen{0, 0, shield.width(), shield.height()};
    const Point corner{std::floor(hole.x), std::floor(hole.y)};
    // Rounded outwards to whole pixels, so the strips and the canvas share exact edges: a hole
    // from 10.4 to 50.2 gets ground from 10 to 51.
    const Rect ground =
        Rect{corner.x, corner.y, std::ceil(hole.right()) - corner.x, std::ceil(hole.top()) - corner.y}.intersected(
            screen);
    if (ground.empty()) return putDark(screen);

    // The four strips do not overlap, since dark laid twice would look darker: full width below
    // and above, the ground's height at its sides.
    putDark({0, 0, screen.width, ground.y});
    putDark({0, ground.y, ground.x, ground.height});
    putDark({ground.right(), ground.y, screen.width - ground.right(), ground.height});
    putDark({0, ground.top(), screen.width, screen.height - ground.top()});
    const auto cover = put<Canvas>(
        shield, {.x = ground.centre().x, .y = ground.centre().y, .width = ground.width, .height = ground.height});
    cover->fill(BLACK, dim);
    // Placed by the hole and not by the rounded ground, so the cut keeps its exact position even
    // where the screen clips the ground.
    cover->erase(shape, hole.centre() - ground.origin(), hole.size());
}

}  // namespace

Shield::Shield(const Options& options) : _hole(holeOf(options)) {
    setSize(screenSize());
    if (options.dim > 0 && options.shape.empty()) {
        put<ColourLayer>(*this, {.opacity = options.dim});
    } else if (options.dim > 0) {
        putHoledCover(*this, _hole, options.shape, options.dim);
    }
    _isOpenAt = options.isOpenAt;
    // With a filter and no isOpenAt, every point counts as closed.
    if (!_isOpenAt) _isOpenAt = [this, hasHole = !options.filter](Point at) { return hasHole && inHole(at); };
    onTouch(options.filter ? options.filter : [this](const Touch& touch) { return !inHole(touch.at); });
}

bool Shield::inHole(Point at) const {
    return at.x > _hole.x && at.x < _hole.right() && at.y > _hole.y && at.y < _hole.top();
}

}  // namespace ovri
