#pragma once  // No screen uses this; the gallery shows it.

#include "widgets/UIRichText.h"

// Texts that point at something or are spoken by someone.

namespace ovri {

struct WordOptions {
    String background;  // a nine-slice, or none
    double size = 20;
    double width = 160;
};

/// Wrapped rich text on a plate that fits it. The node is as large as the plate, and its anchor is the centre.
Ref<Node> createWord(std::string_view text, const WordOptions& options = {.width = 200});

/// Where an arrow's text stands. The arrow's picture is turned a quarter, clockwise, from each to the next.
enum class Side { Right, Below, Left, Above };

struct NavigatorOptions {
    String file;
    Side side = Side::Right;
    Point anchor = BOTTOM_LEFT;
    std::vector<Action> steps;  // the arrow runs them for ever
    std::optional<Size> size;   // the room that the arrow takes; that of its picture unless given
    String text;
    WordOptions word{.width = 200};
};

/// Adds an arrow with a text beside it.
Ref<Node> addNavigator(Borrowed<Node> parent, Point at, const NavigatorOptions& options);

struct BubbleOptions {
    String text;
    std::vector<RichElement> elements;  // in place of the text
    String background = "image/common/xinshouyindao_qipaokuang.png";
    Side tail = Side::Right;  // or Left
    Point offset;
};

/// A speech bubble that stands on the node's position and grows upward with its text.
Ref<Node> createBubbleTalk(const BubbleOptions& options);

/// One character on each line. Those of ASCII, which would stand askew among the others, are left out.
String wordVertical(std::string_view text);

}  // namespace ovri
