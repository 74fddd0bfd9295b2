#pragma once

#include "engine/picture.h"
#include "engine/text.h"
#include "ovri/module/common/LegionEmblem.h"

namespace ovri {

/// What a name plate says.
struct PlateText {
    String name;
    std::optional<int> level;
    std::optional<Emblem> legion;
    Colour colour;
};

/// The name over a scene object, with a level tag and a legion's badge to its left. It lies around its position.
class NamePlate : public Node {
public:
    struct Options {
        String nameBackground = "image/wildWorld/name_bg.png";
        String levelBackground = "image/wildWorld/lv_bg.png";
        std::optional<Size> snug;  // the least size of a plate that lies closely round a name without a level
        PLACE
    };

    explicit NamePlate(const Options& options);

    void show(const PlateText& text);
    /// Without the badge, before the plate's own scale.
    double plateWidth() const;

private:
    void showBadge(const std::optional<Emblem>& legion);

    std::optional<Size> _snug;
    Ref<Picture> _nameBackground;
    Ref<Picture> _levelBackground;
    Ref<Label> _name;
    Ref<Label> _level;
    Ref<Node> _badge;
};

}  // namespace ovri
