#include "widgets/UIImage.h"

namespace ovri {

UIImage::UIImage(const Options& options)
    : Picture({.file = options.file, .stretch = options.stretch, .insets = options.insets}),
      _stretch(options.stretch || options.insets),
      _padding(options.padding),
      _room(size()) {
    setAnchor(BOTTOM_LEFT);
    setCascade(true);
    if (options.width > 0 && options.height > 0) setLayoutSize({options.width, options.height});
}

void UIImage::setLayoutSize(Size room) {
    _room = room;
    const Size drawn{room.width - _padding.across(), room.height - _padding.upright()};
    if (_stretch) {
        setSize(drawn);
    } else if (!drawn.empty() && !size().empty()) {
        setScale(drawn.width / width(), drawn.height / height());
    }
}

}  // namespace ovri
