#pragma once

#include "engine/node.h"

namespace ovri {

/// Whether the names of the home base's buildings show.
struct NameShowing {
    bool visible = false;     // a drag is under way
    bool alwaysShow = false;  // the player's option
};

/// How much the plate of a map object tells: all while the ring menu is open on it.
enum class NameType { Full = 1, Short };

/// Whatever the scene manager places, culls and orders in depth. Out of view it has no parent and its actions pause,
/// but it lives on, with its timers, until it is disposed.
class SceneObject : public Node {
public:
    SceneObject() { setCascade(true); }

    /// Whether it must be on the screen when this part of the scene is. What roams about answers yes to any.
    virtual bool checkInRect(const Rect& area) const { return area.contains(position()); }
    /// Its depth, asked whenever it comes into view: what stands lower is drawn in front.
    virtual double getLayerIndex() const { return -y(); }
    virtual void setNameVisible(NameShowing /*showing*/) {}
    virtual void setNameType(NameType /*type*/) {}
};

}  // namespace ovri
