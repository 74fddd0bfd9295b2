#include <algorithm>
#include <span>

#include "engine/log.h"
#include "engine/painter.h"
#include "engine/stage.h"

namespace ovri {
namespace {

Colour multiplied(Colour first, Colour second) {
    const auto channel = [](int one, int other) { return static_cast<UInt8>(one * other / 255); };
    return {channel(first.r, second.r), channel(first.g, second.g), channel(first.b, second.b)};
}

}  // namespace

void Stage::paint(Painter& painter) {
    _dirty = false;
    paintTree(_root, painter, {});
}

void Stage::paintTree(Node& node, Painter& painter, const Paint& inherited) {
    if (!node._visible) return;
    const Paint own{inherited.toWorld * node.toParent(),
                    inherited.colour == WHITE ? node._colour : multiplied(inherited.colour, node._colour),
                    inherited.opacity == OPAQUE ? node._opacity : node._opacity * inherited.opacity / OPAQUE};
    node._children.empty() ? paintOwn(node, painter, own) : paintFamily(node, painter, own);
}

void Stage::paintOwn(Node& node, Painter& painter, const Paint& own) {
    if (own.opacity > 0) guarded([&] { node.paint(painter, own); });
}

void Stage::paintFamily(Node& node, Painter& painter, const Paint& own) {
    const Paint passed = node._cascade ? own : Paint{own.toWorld};
    const auto paintChildren = [&](std::span<const Ref<Node>> children) {
        if (children.empty()) return;
        if (node._clip) painter.pushClip(own.toWorld.bounds(*node._clip));
        for (const Ref<Node>& child : children) paintTree(*child, painter, passed);
        if (node._clip) painter.popClip();
    };
    const auto& children = node.children();
    const auto front = std::ranges::partition_point(children, [](const Ref<Node>& child) { return child->_z < 0; });
    paintChildren({children.begin(), front});
    paintOwn(node, painter, own);
    paintChildren({front, children.end()});
}

}  // namespace ovri
