#pragma once

#include "engine/node.h"

namespace ovri {

/// A second base for dragged objects whose box may lie in a scroll view.
class DragObject {
public:
    virtual ~DragObject() = default;

    /// Such an object is shown outside the view, where nothing clips it.
    virtual bool isInScrollView() const = 0;
};

/// One box of a UIDrag, with the object that is shown on it.
class UIDragItem {
public:
    using CloneFunction = std::function<Ref<Node>()>;

    struct Options {
        Ref<Node> object;
        int group = -1;  // for the owner's hooks
        double z = 1;    // of the object, above its box
        CloneFunction clone;
    };

    UIDragItem(Ref<Node> box, const Options& options);

    Node& getDragBox() const { return *_box; }
    const Ref<Node>& getDragObj() const { return _object; }
    int getGroup() const { return _group; }
    void setGroup(int group) { _group = group; }
    void setZ(double z) { _z = z; }

    /// Centres the object on the box. The one that was there, if any, leaves the screen.
    UIDragItem& setDragObj(Ref<Node> object);
    /// Makes the object to drag, in clone mode.
    void setDragObjFun(CloneFunction clone) { _clone = std::move(clone); }
    Ref<Node> cloneDragObj() const { return _clone ? _clone() : nullptr; }

private:
    friend class UIDrag;

    void placeObject();
    Node* homeOfObject() const;

    Ref<Node> _box;
    Ref<Node> _object;
    int _group;
    double _z;
    CloneFunction _clone;
};

}  // namespace ovri
