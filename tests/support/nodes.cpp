/*
 * Searches a node tree for labels and pictures, so that tests can check what a screen shows. Every
 * search rests on all(), which gathers the nodes of one kind in the order of the walk; the callers
 * then filter by visibility, text or file. The pointers returned stay owned by the tree and last
 * no longer than their nodes.
 */
#include "tests/support/nodes.h"

namespace ovri {
namespace {

template <class Kind>
std::vector<Kind*> all(Node& root) {
    std::vector<Kind*> found;
    root.forTree([&](Node& node) {
        // The cast also accepts classes derived from the wanted kind.
        if (auto* wanted = dynamic_cast<Kind*>(&node)) found.push_back(wanted);
    });
    return found;
}

}  // namespace

std::vector<String> textsOf(Borrowed<Node> root) {
    std::vector<String> texts;
    for (const Label* label : all<Label>(*root)) {
        if (label->shown() && !label->text().empty()) texts.push_back(label->text());
    }
    return texts;
}

std::vector<String> picturesOf(Borrowed<Node> root) {
    std::vector<String> files;
    for (const Picture* picture : all<Picture>(*root)) {
        if (picture->shown() && !picture->file().empty()) files.push_back(picture->file());
    }
    return files;
}

std::vector<Picture*> picturesNamed(Borrowed<Node> root, std::string_view prefix) {
    auto pictures = all<Picture>(*root);
    std::erase_if(pictures, [prefix](const Picture* picture) { return !picture->file().starts_with(prefix); });
    return pictures;
}

Label* labelOf(Borrowed<Node> root, std::string_view part) {
    Label* found = nullptr;
    for (Label* label : all<Label>(*root)) {
        // No early exit: a later match replaces an earlier one, so the last wins.
        if (label->shown() && label->text().find(part) != String::npos) found = label;
    }
    return found;
}

std::optional<Colour> colourOf(Borrowed<Node> root, std::string_view part) {
    const Label* label = labelOf(root, part);
    return label ? std::optional(label->colour()) : std::nullopt;
}

}  // namespace ovri
