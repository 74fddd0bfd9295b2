#pragma once

#include "engine/picture.h"
#include "widgets/Margins.h"

namespace ovri {

/// A picture that fills the room it is given, less its padding: a nine-slice by stretching, any other by scaling.
/// Its anchor is the lower left corner.
class UIImage : public Picture {
public:
    struct Options {
        String file;
        bool stretch = false;  // as for a Picture
        std::optional<Rect> insets;
        Margins padding;
        PLACE
    };

    explicit UIImage(const Options& options);

    /// Where no room is left, a plain picture keeps its scale.
    void setLayoutSize(Size room);
    Size getLayoutSize() const { return _room; }
    /// That room in the parent.
    Rect layoutBox() const { return {box().x - _padding.left, box().y - _padding.bottom, _room.width, _room.height}; }

private:
    bool _stretch;
    Margins _padding;
    Size _room;
};

}  // namespace ovri
