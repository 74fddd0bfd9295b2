/*
 * Builds the avatar at its natural size, measures it, and then shrinks and centres it by the
 * measured box.
 */
#include "ovri/module/common/ModelView.h"

#include "ovri/util/Avatar.h"

namespace ovri {

ModelView::ModelView(const Options& options) {
    setSize({options.width, options.height});
    setAnchor(CENTER);
    setCascade(true);
    show(options.model);
}

void ModelView::show(Int64 model) {
    removeChildren();
    const auto picture = placed<Picture>({.anchor = BOTTOM_LEFT});
    if (!createAvatar(picture, model, Pace::Still)) return;

    const Rect whole = picture->worldBox();  // it has no parent yet
    double shrink = 1;
    if (width() > 0 && whole.width > width()) shrink = width() / whole.width;
    // The height is tested at the size the width has left: 240 by 380 in a box of 120 by 95 gives
    // 0.5, then 190 is still too high, so 0.25.
    if (height() > 0 && whole.height * shrink > height()) shrink = height() / whole.height;
    picture->setScale(picture->scaleX() * shrink);
    picture->setPosition(size().centre() - whole.centre() * shrink);
    picture->setCascade(true);
    add(picture);
}

}  // namespace ovri
