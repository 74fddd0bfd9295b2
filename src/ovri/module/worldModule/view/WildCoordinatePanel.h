#pragma once

#include "engine/text.h"

namespace ovri {

/// The keypad on which the player types a tile to go to. It fills a box of its own.
class WildCoordinatePanel : public Node {
public:
    struct Options {
        PLACE
        Callback done;
    };

    /// Opens the box over the map, with the last viewed tile in it.
    static void show();

    explicit WildCoordinatePanel(const Options& options);

private:
    enum Axis { X, Y };

    struct Field {
        int value = 0;
        Ref<Label> label;
    };

    void putField(Axis axis, int value);
    void putKeys();
    void select(Axis axis);
    void enter(int number);

    std::array<Field, 2> _fields;
    Axis _selected = X;
    int _typed = 0;  // since the last selection
};

}  // namespace ovri
