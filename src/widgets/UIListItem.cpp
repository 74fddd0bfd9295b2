#include "widgets/UIListItem.h"

namespace ovri {
namespace {

constexpr double BACKGROUND_Z = 1, CONTENT_Z = 11;

}  // namespace

UIListItem::UIListItem(Direction direction, Resized resized) : _direction(direction), _resized(std::move(resized)) {}

void UIListItem::addContent(Ref<Node> content) {
    if (!content || content == _content) return;
    if (_content) _content->dispose();
    _content = std::move(content);
    add(_content, CONTENT_Z);
}

void UIListItem::setBackground(Ref<Node> background) {
    if (_background) _background->remove();
    _background = std::move(background);
    add(_background, BACKGROUND_Z);
    fitBackground();
}

void UIListItem::setItemSize(Size size) {
    if (_direction == Direction::Vertical) {
        size.height += _margin.upright();
    } else {
        size.width += _margin.across();
    }
    setSize(size);
}

void UIListItem::setSize(Size newSize) {
    const Size before = size();
    if (newSize == before) return;
    Node::setSize(newSize);
    fitBackground();
    _resized(*this, before);
}

void UIListItem::fitBackground() {
    if (!_background) return;
    _background->setSize(size());
    _background->setAnchor(CENTER);
    _background->setPosition(size().centre());
}

/// It also ends the slides of the row, which would carry it away from its new place.
void UIListItem::placeContent(Alignment alignment) {
    stopAll();
    if (!_content) return;
    _content->setAnchor(CENTER);
    _content->setPosition(contentCentre(alignment));
}

Point UIListItem::contentCentre(Alignment alignment) const {
    const Point low = _content->size().centre(), high = Point{width(), height()} - low, middle = size().centre();
    if (_margin != Margins{}) {
        return {_margin.right != 0 ? high.x - _margin.right : low.x + _margin.left,
                _margin.top != 0 ? high.y - _margin.top : low.y + _margin.bottom};
    }
    if (_direction == Direction::Vertical) {
        return {alignment == Alignment::Left ? low.x : alignment == Alignment::Right ? high.x : middle.x, middle.y};
    }
    return {middle.x, alignment == Alignment::Bottom ? low.y : alignment == Alignment::Top ? high.y : middle.y};
}

/// The action is the row's, so that ending it leaves the cell's own actions alone.
void UIListItem::slideContent(double seconds, Point way) {
    if (!_content) return;
    run(tween(seconds, [this, way, done = 0.0](double part) mutable {
        _content->setPosition(_content->position() + way * (part - std::exchange(done, part)));
    }));
}

}  // namespace ovri
