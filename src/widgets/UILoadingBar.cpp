/*
 * Draws the filled part of a bar with one picture. Size, side and percent are kept as fields, and
 * a change to one of them ends in setPercent(), which works out the picture's place anew, so the
 * setters can be called in any order.
 */
#include "widgets/UILoadingBar.h"

#include <algorithm>

namespace ovri {

UILoadingBar::UILoadingBar(const Options& options)
    : _picture(put<Picture>(*this, {.file = options.image,
                                    .stretch = true,
                                    .insets = options.insets,
                                    .flipX = options.fromRight,
                                    .anchor = BOTTOM_LEFT})),
      _fill(options.fill),
      _fromRight(options.fromRight),
      _percent(options.percent) {
    setCascade(true);
    setSize({options.width, options.height});
}

void UILoadingBar::setSize(Size size) {
    Node::setSize(size);
    _picture->setSize(size);
    setPercent(_percent);
}

void UILoadingBar::setFromRight(bool fromRight) {
    _fromRight = fromRight;
    _picture->setFlipX(fromRight);
    setPercent(_percent);
}

void UILoadingBar::setPercent(double percent) {
    // NaN needs its own test, since clamp() would hand it back unchanged.
    _percent = std::isnan(percent) ? 0 : std::clamp(percent, 0.0, 100.0);
    // A bar 200 wide at 25 percent has 50 filled; from the right, that part starts at 150.
    const double filled = width() * _percent / 100;
    const double left = _fromRight ? width() - filled : 0;
    _picture->setVisible(filled > 0);
    if (_fill == Fill::Clip) {
        setClip(Rect{left, 0, filled, height()});
    } else {
        _picture->setScale(_percent / 100, 1);
        _picture->setX(left);
    }
}

}  // namespace ovri
