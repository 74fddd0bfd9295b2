/*
 * Scales, measures, centres and fades nodes. The fades set the starting opacity on the whole tree
 * first, whatever it was before, so a half transparent node jumps to full before it fades out.
 */
#include "ovri/util/NodeUtil.h"

namespace ovri {
namespace {

void fadeTree(Node& node, double seconds, double from, double to) {
    node.forTree([&](Node& each) {
        each.setOpacity(from);
        each.run(fadeTo(seconds, to));
    });
}

}  // namespace

double scaleToWidth(Borrowed<Node> node, double width) {
    // The check avoids a division by zero. A node 200 wide shows as 100 at a scale of 0.5.
    if (node->width() > 0) node->setScale(width / node->width(), node->scaleY());
    return node->scaleX();
}

double scaleToHeight(Borrowed<Node> node, double height) {
    if (node->height() > 0) node->setScale(node->scaleX(), height / node->height());
    return node->scaleY();
}

void scaleToSize(Borrowed<Node> node, Size size) {
    scaleToWidth(node, size.width);
    scaleToHeight(node, size.height);
}

Size getSpriteSize(Borrowed<Node> node) {
    Rect around{0, 0, node->width(), node->height()};
    // Looks at direct children only. A node 100 wide with a child from -20 to 30 measures 120.
    for (const auto& child : node->children()) around = around.united(child->box());
    return around.size();
}

void centreInParent(Borrowed<Node> node) {
    if (!node->parent()) return;
    // Moves by the distance between the two middles: from 70 to 100 adds 30.
    node->setPosition(node->position() + node->parent()->size().centre() - node->box().centre());
}

void setTreeOpacity(Borrowed<Node> node, double opacity) {
    node->forTree([opacity](Node& each) { each.setOpacity(opacity); });
}

void fadeTreeIn(Borrowed<Node> node, double seconds) {
    fadeTree(*node, seconds, 0, OPAQUE);
}

void fadeTreeOut(Borrowed<Node> node, double seconds) {
    fadeTree(*node, seconds, OPAQUE, 0);
}

void shrinkToWidth(Borrowed<Node> node, double width) {
    // Sets the scale afresh, so repeated calls do not add up.
    node->setScale(node->width() > width ? width / node->width() : 1);
}

}  // namespace ovri
