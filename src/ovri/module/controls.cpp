#include "ovri/module/controls.h"

#include <algorithm>
#include <cctype>

#include "engine/format.h"
#include "ovri/module/ModuleManager.h"
#include "ovri/module/UIModule.h"

namespace ovri {
namespace {

/// What the ways to write one name have in common.
String stemOf(std::string_view name) {
    constexpr std::string_view ACCESSOR = "get", BUTTON = "Btn";
    if (name.starts_with(ACCESSOR)) name.remove_prefix(ACCESSOR.size());
    String stem(name);
    if (const auto at = stem.find(BUTTON, 1); at != String::npos) stem.erase(at, BUTTON.size());
    for (char& letter : stem) letter = static_cast<char>(std::tolower(static_cast<unsigned char>(letter)));
    return stem;
}

/// A node without a size of its own, such as a button, is as large as what it shows.
Point centreOf(const Node& node) {
    const Rect shown = node.worldBox();
    return node.size().empty() && !shown.empty() ? shown.centre() : node.toWorld(node.size().centre());
}

std::vector<Node*> nodesNamed(Node& root, std::string_view name) {
    const String stem = stemOf(name);
    std::vector<Node*> found;
    root.forTree([&](Node& node) {
        if (!node.name().empty() && stemOf(node.name()) == stem) found.push_back(&node);
    });
    std::ranges::stable_sort(found, {}, [](const Node* node) {
        const Point at = centreOf(*node);
        return std::tuple(!node->shown(), -at.y, at.x);
    });
    return found;
}

}  // namespace

Node* findControl(ScreenName screen, std::string_view name, int number) {
    const auto* module = getModule<UIModule>(screen.name);
    if (!module || !module->getRoot().inScene()) return nullptr;
    if (const auto numbered = nodesNamed(module->getRoot(), join(name, number)); !numbered.empty()) return numbered[0];

    const auto alike = nodesNamed(module->getRoot(), name);
    const int index = std::max(number, 1) - 1;
    return index < std::ssize(alike) ? alike[index] : nullptr;
}

std::optional<Point> controlCentre(ScreenName screen, std::string_view name, int number) {
    const Node* control = findControl(screen, name, number);
    return control ? std::optional(centreOf(*control)) : std::nullopt;
}

}  // namespace ovri
