#pragma once

#include <vector>

#include "engine/hittest.h"
#include "engine/node.h"

namespace ovri {

/// A visible node, at least partly on the screen.
struct Sighting {
    const Node* node = nullptr;
    const Node* root = nullptr;  // the child of a layer that it belongs to: a screen, an alert, a tip
    int screen = 0;              // counts the roots in the order of drawing
    bool inScene = false;        // of the map under all screens
    Rect window;                 // what the clips of its ancestors leave of the screen
    Point at;                    // its middle, or that of what shows of it
    String text;
};

/// All that is on the screen now, in the order of drawing. It holds only until the next frame.
class Survey {
public:
    Survey();

    const std::vector<Sighting>& sightings() const { return _sightings; }

    /// Whether the plate of a window lies over it.
    bool isHidden(const Sighting& seen) const;
    /// Whether it lies behind the front-most window or backdrop that fills the screen.
    bool isInBackground(const Sighting& seen) const { return &seen < _foreground; }
    /// What would take a tap that is meant for it.
    const Sighting* coverOf(const Sighting& seen) const;
    /// What would keep a tap at that place from the scene.
    const Sighting* coverAt(Point at) const;

private:
    /// A node that tells its text, such as a rich text, speaks for the labels it is made of.
    enum class TextOfAncestor { None, Told };

    void look(const Node& node, Sighting around, TextOfAncestor above);
    void note(const Node& node, Sighting seen);
    std::vector<const Sighting*> swallowersAt(Point at) const;

    std::vector<Sighting> _sightings;
    std::vector<const Sighting*> _plates;
    const Sighting* _foreground = nullptr;
};

/// A node's own box on the screen; for one without a size, that of its content.
Rect areaOf(const Node& node);

}  // namespace ovri
