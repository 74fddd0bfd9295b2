#include "tools/drive/ScreenReader.h"

#include <algorithm>
#include <tuple>

#include "engine/app.h"

namespace ovri {
namespace {

/// A node that is on the screen.
struct Sighting {
    Point at;
    int screen = 0;  // counts the children of the layers in the order of drawing
    String name;
    String text;
};

Rect areaOf(const Node& node) {
    if (node.size().empty()) return node.worldBox();
    return node.worldTransform().bounds({0, 0, node.width(), node.height()});
}

class Survey {
public:
    Survey() {
        const Size screen = screenSize();
        for (const auto& layer : engine().scene().children()) {
            if (!layer->visible()) continue;
            for (const auto& root : layer->children()) {
                ++_screen;
                look(*root, {0, 0, screen.width, screen.height}, TextOfAncestor::None);
            }
        }
    }

    std::vector<Sighting> sightings;

private:
    /// A node that tells its text, such as a rich text, speaks for the labels it is made of.
    enum class TextOfAncestor { None, Told };

    void look(const Node& node, Rect window, TextOfAncestor above) {
        if (!node.visible()) return;
        const String text = above == TextOfAncestor::None ? node.shownText() : "";
        if (!text.empty() || !node.name().empty()) note(node, node.opacity() > 0 ? text : "", window);

        if (node.clip()) window = window.intersected(node.worldTransform().bounds(*node.clip()));
        if (window.empty()) return;
        for (const auto& child : node.children()) look(*child, window, text.empty() ? above : TextOfAncestor::Told);
    }

    void note(const Node& node, String text, const Rect& window) {
        const Rect area = areaOf(node);
        const Rect shown = area.intersected(window);
        const Point middle = area.empty() ? node.toWorld({}) : area.centre();
        if (shown.empty() && !window.contains(middle)) return;
        const Point at = window.contains(middle) ? middle : shown.centre();
        sightings.push_back({{std::round(at.x), std::round(at.y)}, _screen, node.name(), std::move(text)});
    }

    int _screen = 0;
};

}  // namespace

std::vector<SeenText> visibleTexts() {
    std::vector<SeenText> texts;
    for (Sighting& seen : Survey().sightings) {
        if (!seen.text.empty()) texts.push_back({seen.at, std::move(seen.text)});
    }
    std::ranges::stable_sort(texts, {}, [](const SeenText& seen) { return std::pair(-seen.at.y, seen.at.x); });
    return texts;
}

std::vector<Point> visibleControls(std::string_view textOrName) {
    auto found = Survey().sightings;
    std::erase_if(found, [&](const Sighting& seen) { return seen.text != textOrName && seen.name != textOrName; });
    std::ranges::stable_sort(found, {},
                             [](const Sighting& seen) { return std::tuple(-seen.screen, -seen.at.y, seen.at.x); });

    std::vector<Point> places;
    for (const Sighting& seen : found) {
        // A button that is named like its label is one control.
        if (places.empty() || places.back() != seen.at) places.push_back(seen.at);
    }
    return places;
}

}  // namespace ovri
