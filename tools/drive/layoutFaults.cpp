#include "tools/drive/layoutFaults.h"

#include <regex>

#include "engine/picture.h"
#include "engine/text.h"
#include "ovri/module/chapterModule/BattleStrip.h"
#include "tools/drive/Survey.h"
#include "widgets/UINewPageView.h"
#include "widgets/UIPushButton.h"
#include "widgets/UIScrollView.h"

namespace ovri {
namespace {

constexpr double TOLERANCE = 2;

/// A text or a button: what needs its room for itself.
struct Occupant {
    const Sighting* seen;
    std::vector<Rect> inks;  // a rich text has one for each run
    String what;
};

void collectInks(const Node& node, std::vector<Rect>& inks) {
    if (!node.visible()) return;
    if (const auto* label = dynamic_cast<const Label*>(&node)) {
        if (!label->text().empty()) inks.push_back(node.worldTransform().bounds(label->inkBox()));
    } else if (dynamic_cast<const Picture*>(&node)) {
        inks.push_back(areaOf(node));
    }
    for (const auto& child : node.children()) collectInks(*child, inks);
}

template <class Test>
const Node* nearestAncestor(const Node& node, Test test) {
    const Node* above = node.parent();
    while (above && !test(*above)) above = above->parent();
    return above;
}

bool scrollsSideways(const Node& node) {
    const auto* view = dynamic_cast<const UIScrollView*>(&node);
    return (view && view->getDirection() != Direction::Vertical) || dynamic_cast<const UINewPageView*>(&node) ||
           dynamic_cast<const BattleStrip*>(&node);
}

bool isCut(const Sighting& seen, const Rect& ink) {
    const auto* label = dynamic_cast<const Label*>(seen.node);
    if (label && label->leavesLinesOut()) return true;
    const Rect shown = ink.intersected(seen.window);
    if (shown.empty()) return false;
    const bool scrolls =
        nearestAncestor(*seen.node, [](auto& node) { return dynamic_cast<const UIScrollView*>(&node); });
    if (shown.height < ink.height - TOLERANCE && !scrolls) return true;
    return shown.width < ink.width - TOLERANCE && !nearestAncestor(*seen.node, scrollsSideways);
}

/// A caption beside or below its picture was never meant to lie on it.
bool leavesItsPlate(const Sighting& seen, const Rect& ink) {
    const Node* plate = nearestAncestor(*seen.node, [](const Node& node) {
        if (node.clip()) return true;
        return !node.size().empty() &&
               (dynamic_cast<const Picture*>(&node) || dynamic_cast<const UIPushButton*>(&node));
    });
    if (!plate || plate->clip()) return false;
    const Rect area = areaOf(*plate), onPlate = ink.intersected(area.grown(TOLERANCE));
    return area.contains(ink.centre()) && (onPlate.width < ink.width - 0.5 || onPlate.height < ink.height - 0.5);
}

bool isRaw(const String& text) {
    static const std::regex RAW(R"([a-z][A-Za-z]+_[A-Za-z0-9]+|%[sd]|#[0-9a-fA-F]{6})");
    return std::regex_search(text, RAW);
}

bool overlap(const Occupant& a, const Occupant& b) {
    if (a.seen->root != b.seen->root) return false;
    if (isWithin(a.seen->node, b.seen->node) || isWithin(b.seen->node, a.seen->node)) return false;
    for (const Rect& one : a.inks) {
        for (const Rect& other : b.inks) {
            const Rect both = one.intersected(a.seen->window).intersected(other.intersected(b.seen->window));
            if (both.width > TOLERANCE && both.height > TOLERANCE) return true;
        }
    }
    return false;
}

}  // namespace

std::vector<String> layoutFaults() {
    const Survey survey;
    std::vector<String> faults;
    std::vector<Occupant> texts, buttons;
    for (const Sighting& seen : survey.sightings()) {
        if (seen.inScene || survey.isInBackground(seen) || survey.isHidden(seen)) continue;
        if (dynamic_cast<const UIPushButton*>(seen.node)) {
            buttons.push_back({&seen, {areaOf(*seen.node)}, "the button " + seen.node->name()});
        }
        if (seen.text.empty()) continue;

        Occupant& text = texts.emplace_back(Occupant{&seen, {}, seen.text});
        collectInks(*seen.node, text.inks);
        const auto some = [&](auto test) {
            return std::ranges::any_of(text.inks, [&](const Rect& ink) { return test(seen, ink); });
        };
        if (some(isCut)) faults.push_back("cut: " + seen.text);
        if (some(leavesItsPlate)) faults.push_back("off its plate: " + seen.text);
        if (isRaw(seen.text)) faults.push_back("raw: " + seen.text);
    }
    for (auto text = texts.begin(); text != texts.end(); ++text) {
        for (const auto others : {std::span(text + 1, texts.end()), std::span(buttons)}) {
            for (const Occupant& other : others) {
                if (overlap(*text, other)) faults.push_back(join("overlap: ", text->what, " / ", other.what));
            }
        }
    }
    return faults;
}

}  // namespace ovri
