#pragma once

#include <optional>

#include "engine/geometry.h"

namespace ovri {

class Node;

enum class Phase { Began, Moved, Ended, Cancelled };

/// One finger, as a node's touch handler sees it. Places are world coordinates.
class Touch {
public:
    Phase phase = Phase::Began;
    int finger = 0;
    Point at;
    Point previous;
    Point start;
    double held = 0;  // seconds since it began

    Point delta() const { return at - previous; }
    bool over() const { return phase == Phase::Ended || phase == Phase::Cancelled; }

    /// One touch is one tap: of all who ask at the release, only the first gets true.
    bool takeTap() const;
    /// Cancels this touch for all its other holders.
    void takeAlone() const;
    /// It has dragged a list or pinched the map: it is no tap any more.
    void markScrolled() const;
    bool scrolled() const;

private:
    friend class TouchRouter;

    /// What all holders of one finger share.
    struct Gesture {
        double began = 0;
        bool tapTaken = false;
        bool scrolled = false;
        const Node* soleHolder = nullptr;
    };

    static Ref<Gesture> newGesture();

    Ref<Gesture> _gesture = newGesture();
    const Node* _holder = nullptr;
};

/// At Began, true claims the touch: the node then gets all later phases. Later answers mean nothing.
using TouchHandler = std::function<bool(const Touch&)>;

/// All fingers on a node together. Began and Ended follow the first; the second joins and leaves in between,
/// each time with a Moved. At joining its own phase is Began; a finger that has not moved has no delta.
struct Fingers {
    Phase phase = Phase::Began;
    Touch first;
    std::optional<Touch> second;
};

using FingersHandler = std::function<bool(const Fingers&)>;

/// A finger as the device or a script reports it, in design units.
struct TouchInput {
    Phase phase = Phase::Began;
    Point at;
    int finger = 0;
};

/// Whether `offset`, counted from the centre, lies in a rectangle of `size` turned by 45 degrees and halved in height.
bool insideDiamond(Point offset, Size size);

}  // namespace ovri
