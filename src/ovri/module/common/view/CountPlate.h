#pragma once

#include "engine/picture.h"
#include "engine/text.h"

namespace ovri {

/// The dark plate in the lower right corner of an icon, as wide as the count or level on it. Hidden until it has one.
class CountPlate : public Picture {
public:
    struct Options {
        PLACE  // of its lower right corner; the width is the most that it may take
    };

    explicit CountPlate(const Options& options);

    void show(String text, Colour colour = WHITE);

private:
    Ref<Label> _label;
    double _widest;
};

}  // namespace ovri
