/*
 * Answers what a player can see and tap, by text or by name. The questions about texts, controls
 * and covers each take a new Survey of the current frame and pick sightings from it. The picked
 * pointers lead into that Survey, which has to outlive them, so only points and strings are handed
 * out. Where order matters, the sort keys negate y, because it grows upwards.
 */
#include "tools/drive/ScreenReader.h"

#include <algorithm>
#include <tuple>

#include "engine/format.h"
#include "ovri/module/ModuleManager.h"
#include "ovri/module/common/manager/AlertManager.h"
#include "tools/drive/Survey.h"

namespace ovri {
namespace {

std::vector<const Sighting*> controlsCalled(const Survey& survey, std::string_view textOrName) {
    const String wanted = withoutBlanks(textOrName);
    std::vector<const Sighting*> found;
    for (const Sighting& seen : survey.sightings()) {
        const bool shows = !seen.text.empty() && withoutBlanks(seen.text) == wanted;
        if (shows || seen.node->name() == textOrName) found.push_back(&seen);
    }
    // A control whose name is a number is not to be taken for a badge that happens to count as much.
    const auto isUnnamed = [&](const Sighting* seen) { return seen->node->name() != textOrName; };
    // For "3", a node named "3" drives out a badge that merely shows "3"; if no node has that
    // name, the badges stay.
    if (wanted.find_first_not_of("0123456789") == String::npos && !std::ranges::all_of(found, isUnnamed))
        std::erase_if(found, isUnnamed);
    std::ranges::stable_sort(found, {}, [](auto* seen) { return std::tuple(-seen->screen, -seen->at.y, seen->at.x); });
    return found;
}

// Looking at the last place is enough, because controlsCalled sorts equal points of one screen
// side by side: (10, 20), (10, 20), (10, 5) gives two places.
std::vector<Point> placesOf(const std::vector<const Sighting*>& controls) {
    std::vector<Point> places;
    for (const Sighting* seen : controls) {
        // A button that is named like its label is one control.
        if (places.empty() || places.back() != seen->at) places.push_back(seen->at);
    }
    return places;
}

String describe(const Sighting* cover) {
    if (!cover) return {};
    return cover->root->name().empty() ? "an alert or a mask" : cover->root->name();
}

}  // namespace

std::vector<SeenText> visibleTexts() {
    const Survey survey;
    std::vector<SeenText> texts;
    for (const Sighting& seen : survey.sightings()) {
        if (!seen.text.empty() && !survey.isHidden(seen)) texts.push_back({seen.at, seen.text});
    }
    std::ranges::stable_sort(texts, {}, [](const SeenText& seen) { return std::pair(-seen.at.y, seen.at.x); });
    return texts;
}

std::vector<Point> visibleControls(std::string_view textOrName) {
    // The temporary Survey lives until the end of this whole expression, so the pointers still
    // hold while placesOf reads them.
    return placesOf(controlsCalled(Survey(), textOrName));
}

std::vector<Point> reachableControls(std::string_view textOrName) {
    const Survey survey;
    auto controls = controlsCalled(survey, textOrName);
    std::erase_if(controls, [&](const Sighting* seen) { return survey.coverOf(*seen); });
    return placesOf(controls);
}

// Climbs through the ancestors too, since an action on a window also moves the buttons in it.
bool isAnimated(std::string_view textOrName) {
    const Survey survey;
    for (const Sighting* seen : controlsCalled(survey, textOrName)) {
        for (const Node* node = seen->node; node; node = node->parent()) {
            if (node->hasActions()) return true;
        }
    }
    return false;
}

// The first covered control in sorted order decides, even if another one of that name lies free.
// The answer is also empty if no control matches.
String coverOf(std::string_view textOrName) {
    const Survey survey;
    for (const Sighting* seen : controlsCalled(survey, textOrName)) {
        if (const Sighting* cover = survey.coverOf(*seen)) return describe(cover);
    }
    return {};
}

String coverAt(Point at) {
    return describe(Survey().coverAt(at));
}

std::vector<String> screensAndAlerts() {
    std::vector<String> names = the<ModuleManager>().openScreens();
    for (const String& type : the<AlertManager>().openAlerts()) names.push_back("alert " + type);
    return names;
}

String withoutBlanks(std::string_view text) {
    String packed;
    // The wide blank takes several bytes, so it is split out whole; the erasure below works on
    // single chars.
    for (const String& piece : split(text, "\u3000")) packed += piece;
    std::erase_if(packed, [](char each) { return each == ' ' || each == '\n'; });
    return packed;
}

}  // namespace ovri
