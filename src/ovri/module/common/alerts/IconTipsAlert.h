#pragma once

#include "engine/node.h"

namespace ovri {

/// The layout of the tooltips that explain one icon: the icon, a few lines beside it and wrapped text below. It is as
/// high as its text needs, and takes no touches.
class IconTipsAlert : public Node {
public:
    static constexpr double WIDTH = 500, TEXT_WIDTH = 468;

    /// 0 by 0 where there is nothing to show.
    Size getBgSize() const { return _bgSize; }

protected:
    struct TextLine {
        String text;
        Colour colour;
    };

    struct Content {
        Ref<Node> icon;
        double iconRoom = 0;
        std::vector<TextLine> lines;  // the name first; three at most
        String description;           // rich text, as is the note
        double descriptionWidth = TEXT_WIDTH;
        String note;  // under the description
    };

    void layOut(const Content& content);

private:
    Size _bgSize;
};

}  // namespace ovri
