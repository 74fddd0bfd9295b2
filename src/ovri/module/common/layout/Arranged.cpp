#include "ovri/module/common/layout/Arranged.h"

#include "widgets/UIButton.h"

namespace ovri {
namespace {

/// In the parent. A node without a size is as large as what it holds; a button does not shrink under the finger.
Rect roomOf(const Node& node) {
    if (const auto* button = dynamic_cast<const UIButton*>(&node)) {
        const Size size = button->getButtonSize();
        return {node.x() - node.anchor().x * size.width, node.y() - node.anchor().y * size.height, size.width,
                size.height};
    }
    if (!node.size().empty()) return node.box();
    std::optional<Rect> held;
    for (const auto& child : node.children()) {
        const Rect room = child->visible() ? roomOf(*child) : Rect{};
        if (!room.empty()) held = held ? held->united(room) : room;
    }
    return held ? node.toParent().bounds(*held) : node.box();
}

}  // namespace

void Arranged::Member::moveTo(Point corner) const {
    // Rounding must not have the screen drawn anew in every frame.
    if (const Point way = corner - box.origin(); way.length() > 0.01) node->setPosition(node->position() + way);
}

Arranged::Arranged() {
    setCascade(true);
}

void Arranged::onEnter() {
    onUpdate([this](double) { arrange(); });
}

void Arranged::arrange() {
    std::vector<Member> members;
    for (const auto& child : children()) {
        if (child->z() != 0 || !child->visible()) continue;
        if (auto* inner = dynamic_cast<Arranged*>(child.get())) inner->arrange();
        members.push_back({child.get(), roomOf(*child)});
    }
    place(members);
}

}  // namespace ovri
