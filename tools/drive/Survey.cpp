/*
 * Walks the visible nodes in the order in which they are drawn and keeps a Sighting of each that
 * has something to show, a name or a touch area. Their order in _sightings stands for depth: a
 * higher address means drawn later, so the questions compare pointers, and a Sighting passed in
 * must be an element of this Survey's own list. The constructor first fills the list and then
 * picks plates and the foreground from it.
 */
#include "tools/drive/Survey.h"

#include "engine/app.h"
#include "engine/picture.h"
#include "engine/stage.h"
#include "ovri/data/Layer.h"
#include "ovri/util/findBy.h"
#include "widgets/Shield.h"

namespace ovri {
namespace {

constexpr Size LEAST_PLATE{300, 150};

Rect wholeScreen() {
    return {0, 0, screenSize().width, screenSize().height};
}

bool fillsScreen(const Node& node) {
    // Growing the area by 1 on each side forgives rounding: a node that begins at 0.5 still fills
    // the screen.
    return !node.size().empty() && areaOf(node).grown(1).intersected(wholeScreen()) == wholeScreen();
}

/// A large picture that takes touches or is stretched to its size. The others are mostly lights and ornaments.
bool isPlate(const Node& node) {
    const auto* picture = dynamic_cast<const Picture*>(&node);
    if (!picture || picture->file().empty() || node.opacity() < OPAQUE) return false;
    const Rect area = areaOf(node);
    if (area.width < LEAST_PLATE.width || area.height < LEAST_PLATE.height) return false;
    return node.touchEnabled() || picture->size() != picture->naturalSize();
}

/// Of a window or a dialog. What only listens in on touches has nothing to show.
bool isBackdrop(const Node& node) {
    if (!fillsScreen(node)) return false;
    return isPlate(node) || (dynamic_cast<const ColourLayer*>(&node) && node.opacity() > 0);
}

}  // namespace

Rect areaOf(const Node& node) {
    if (node.size().empty()) return node.worldBox();
    return node.worldTransform().bounds({0, 0, node.width(), node.height()});
}

Survey::Survey() {
    Sighting around{.inScene = true, .window = wholeScreen()};
    const Node* firstOfScreens = &layer(LAYER::MAIN_LAYER);
    for (const auto& each : engine().scene().children()) {
        // Stands before the test for visibility, so that a hidden main layer still ends the scene.
        if (each.get() == firstOfScreens) around.inScene = false;
        if (!each->visible()) continue;
        for (const auto& root : each->children()) {
            around.root = root.get();
            ++around.screen;
            look(*root, around, TextOfAncestor::None);
        }
    }
    // Pointers are taken only now, since the list may move while it grows. With no backdrop, the
    // foreground begins at the first sighting; otherwise the last backdrop drawn wins.
    _foreground = _sightings.data();
    for (const Sighting& seen : _sightings) {
        if (seen.inScene) continue;
        if (isPlate(*seen.node)) _plates.push_back(&seen);
        if (isBackdrop(*seen.node)) _foreground = &seen;
    }
}

void Survey::look(const Node& node, Sighting around, TextOfAncestor above) {
    if (!node.visible()) return;
    // Copied before the clip narrows the window, because a node's clip cuts its children and not
    // the node itself.
    Sighting own = around;
    const String text = above == TextOfAncestor::None ? node.shownText() : "";
    // A fully transparent node shows no text of its own, yet the text still silences its
    // descendants below.
    if (node.opacity() > 0) own.text = text;

    if (node.clip()) around.window = around.window.intersected(node.worldTransform().bounds(*node.clip()));
    const auto lookAtChildren = [&](bool behind) {
        if (around.window.empty()) return;
        for (const auto& child : node.children()) {
            if ((child->z() < 0) == behind) look(*child, around, text.empty() ? above : TextOfAncestor::Told);
        }
    };
    // Children with a negative z are drawn before their parent, so they have to be noted before
    // it.
    lookAtChildren(true);
    note(node, std::move(own));
    lookAtChildren(false);
}

void Survey::note(const Node& node, Sighting seen) {
    if (node.size().empty() && seen.text.empty() && node.name().empty() && !node.touchEnabled()) return;
    const Rect area = areaOf(node);
    const Rect shown = area.intersected(seen.window);
    const Point middle = area.empty() ? node.toWorld({}) : area.centre();
    if (shown.empty() && !seen.window.contains(middle)) return;
    // If an area spans x from 0 to 100 and the window begins at 60, the middle 50 is cut off, and
    // the point moves to 80, the centre of what shows.
    const Point at = seen.window.contains(middle) ? middle : shown.centre();
    seen.node = &node;
    seen.at = {std::round(at.x), std::round(at.y)};
    _sightings.push_back(std::move(seen));
}

bool Survey::isHidden(const Sighting& seen) const {
    return std::ranges::any_of(_plates, [&](const Sighting* plate) {
        return plate > &seen && areaOf(*plate->node).intersected(plate->window).contains(seen.at);
    });
}

std::vector<const Sighting*> Survey::swallowersAt(Point at) const {
    std::vector<const Sighting*> found;
    for (const Node* node : stage().touches().swallowersAt(at)) {
        const auto* shield = dynamic_cast<const Shield*>(node);
        const Sighting* seen = findBy(_sightings, &Sighting::node, node);
        // A touch in the hole of a Shield goes through it, and nodes of the scene are no cover for
        // themselves.
        if (seen && !seen->inScene && !(shield && shield->inHole(at))) found.push_back(seen);
    }
    return found;
}

const Sighting* Survey::coverOf(const Sighting& seen) const {
    for (const Sighting* taker : swallowersAt(seen.at)) {
        // Ends at the first taker that is not drawn later than the control, or for which isWithin
        // holds; a small one of the same screen is passed over, and the next is tried.
        if (taker <= &seen || isWithin(taker->node, seen.node)) break;
        // Within one screen, a small node over a text is most likely the text's own touch area.
        if (taker->root != seen.root || fillsScreen(*taker->node)) return taker;
    }
    return nullptr;
}

const Sighting* Survey::coverAt(Point at) const {
    const auto takers = swallowersAt(at);
    return takers.empty() ? nullptr : takers.front();
}

}  // namespace ovri
