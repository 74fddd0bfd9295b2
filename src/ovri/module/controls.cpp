/*
 * Finds a node by name in three steps: collect the roots that belong to a screen, gather the nodes
 * below them whose names agree, and sort these by what the player sees first. Names are compared
 * by their stems, so several spellings lead to the same node. Nothing is cached, so each call sees
 * the scene as it is then. The pointer returned is borrowed and should not outlive the node.
 */
#include "ovri/module/controls.h"

#include <algorithm>
#include <cctype>

#include "engine/format.h"
#include "ovri/data/Layer.h"
#include "ovri/module/ModuleManager.h"
#include "ovri/module/UIModule.h"

namespace ovri {
namespace {

/// What the ways to write one name have in common.
String stemOf(std::string_view name) {
    constexpr std::string_view ACCESSOR = "get", BUTTON = "Btn";
    if (name.starts_with(ACCESSOR)) name.remove_prefix(ACCESSOR.size());
    String stem(name);
    // The search starts at 1 so that a name beginning with the word keeps it: "CloseBtn" becomes
    // "close", but "Btn1" becomes "btn1" and not just "1".
    if (const auto at = stem.find(BUTTON, 1); at != String::npos) stem.erase(at, BUTTON.size());
    for (char& letter : stem) letter = static_cast<char>(std::tolower(static_cast<unsigned char>(letter)));
    return stem;
}

/// A node without a size of its own, such as a button, is as large as what it shows.
Point centreOf(const Node& node) {
    const Rect shown = node.worldBox();
    return node.size().empty() && !shown.empty() ? shown.centre() : node.toWorld(node.size().centre());
}

/// What the player takes for one screen: its root, the icons of the main screen, and its popups.
std::vector<Node*> rootsOf(std::string_view screen) {
    std::vector<Node*> roots;
    for (const std::string_view part : {screen, screen == "MainMod" ? "MainIconsMod" : std::string_view()}) {
        const auto* module = getModule<UIModule>(part);
        // A module may exist without being on show, so its root counts only while it is in the
        // scene.
        if (module && module->getRoot().inScene()) roots.push_back(&module->getRoot());
    }
    using enum LAYER;
    for (const LAYER id : {MAIN_LAYER, FRAME_LAYER, ALERT_LAYER, PLOT_LAYER}) {
        for (const auto& each : layer(id).children()) {
            // A root found through its module may also lie in a layer; taking it twice would list
            // its nodes twice and upset the counting by number.
            if (each->name() == screen && std::ranges::count(roots, each.get()) == 0) roots.push_back(each.get());
        }
    }
    return roots;
}

std::vector<Node*> nodesNamed(const std::vector<Node*>& roots, std::string_view name) {
    const String stem = stemOf(name);
    std::vector<Node*> found;
    const auto look = [&](Node& node) {
        // Nodes without a name are skipped, as they would match a name whose stem is empty.
        if (!node.name().empty() && stemOf(node.name()) == stem) found.push_back(&node);
    };
    for (Node* root : roots) root->forTree(look);
    std::ranges::stable_sort(found, {}, [](const Node* node) {
        const Point at = centreOf(*node);
        // False sorts before true, so shown nodes come first. The height is negated because y
        // grows upwards, and x settles ties within a row.
        return std::tuple(!node->shown(), -at.y, at.x);
    });
    return found;
}

}  // namespace

Node* findControl(ScreenName screen, std::string_view name, int number) {
    const auto roots = rootsOf(screen.name);
    // A node that carries the number in its name wins over counting: "tab" with 2 tries "tab2"
    // before the second "tab".
    if (const auto numbered = nodesNamed(roots, join(name, number)); !numbered.empty()) return numbered[0];

    const auto alike = nodesNamed(roots, name);
    // 0 and 1 both mean the first node, 3 means index 2. A number beyond the last gives null.
    const int index = std::max(number, 1) - 1;
    return index < std::ssize(alike) ? alike[index] : nullptr;
}

std::optional<Point> controlCentre(ScreenName screen, std::string_view name, int number) {
    const Node* control = findControl(screen, name, number);
    return control ? std::optional(centreOf(*control)) : std::nullopt;
}

}  // namespace ovri
