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

}  // namespace

Shield::Shield(const Options& options) : _hole(holeOf(options)) {
    setSize(screenSize());
    if (options.dim > 0 && options.shape.empty()) {
        put<ColourLayer>(*this, {.opacity = options.dim});
    } else if (options.dim > 0) {
        auto cover = put<Canvas>(*this, {.x = width() / 2, .y = height() / 2});
        cover->fill(BLACK, options.dim);
        cover->erase(options.shape, _hole.centre(), _hole.size());
    }
    onTouch(options.filter ? options.filter : [this](const Touch& touch) { return !inHole(touch.at); });
}

bool Shield::inHole(Point at) const {
    return at.x > _hole.x && at.x < _hole.right() && at.y > _hole.y && at.y < _hole.top();
}

}  // namespace ovri
