#pragma once

#include "engine/picture.h"
#include "engine/text.h"

namespace ovri {

// What a node and its descendants show, in the order of the tree.

/// The texts of the labels that are not hidden.
std::vector<String> textsOf(Borrowed<Node> root);
/// The files of the pictures that are not hidden.
std::vector<String> picturesOf(Borrowed<Node> root);
/// The pictures whose files begin so, hidden or not.
std::vector<Picture*> picturesNamed(Borrowed<Node> root, std::string_view prefix);
/// The last label that contains this text and is not hidden.
Label* labelOf(Borrowed<Node> root, std::string_view part);
std::optional<Colour> colourOf(Borrowed<Node> root, std::string_view part);

}  // namespace ovri
