#pragma once

#include "engine/picture.h"

namespace ovri {

struct Padding {
    double top = 0;
    double right = 0;
    double bottom = 0;
    double left = 0;
};

/// A picture that fills the room it is given, less its padding: a nine-slice by stretching, any other by scaling.
/// Its anchor is the lower left corner.
class UIImage : public Picture {
public:
    struct Options {
        String file;
        bool stretch = false;  // as for a Picture
        std::optional<Rect> insets;
        Padding padding;
        PLACE
    };

    explicit UIImage(const Options& options);

    /// Where no room is left, a plain picture keeps its scale.
    void setLayoutSize(Size room);
    Size getLayoutSize() const { return _room; }

private:
    bool _stretch;
    Padding _padding;
    Size _room;
};

}  // namespace ovri
