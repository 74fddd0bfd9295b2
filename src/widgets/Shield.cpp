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

bool strictlyInside(const Rect& rect, Point at) {
    return at.x > rect.x && at.x < rect.right() && at.y > rect.y && at.y < rect.top();
}

}  // namespace

Shield::Shield(const Options& options) {
    setSize(screenSize());
    const Rect hole = holeOf(options);
    if (options.dim > 0 && options.shape.empty()) {
        put<ColourLayer>(*this, {.opacity = options.dim});
    } else if (options.dim > 0) {
        auto cover = put<Canvas>(*this, {.x = width() / 2, .y = height() / 2});
        cover->fill(BLACK, options.dim);
        cover->erase(options.shape, hole.centre(), hole.size());
    }
    onTouch(options.filter ? options.filter : [hole](const Touch& touch) { return !strictlyInside(hole, touch.at); });
}

}  // namespace ovri
