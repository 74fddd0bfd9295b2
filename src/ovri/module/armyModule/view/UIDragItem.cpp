/*
 * Ties an object to its box and keeps it centred there. Placing needs a box that has a parent;
 * until then the object is only remembered.
 */
#include "ovri/module/armyModule/view/UIDragItem.h"

namespace ovri {

UIDragItem::UIDragItem(Ref<Node> box, const Options& options)
    : _box(std::move(box)), _group(options.group), _z(options.z), _clone(options.clone) {
    setDragObj(options.object);
}

UIDragItem& UIDragItem::setDragObj(Ref<Node> object) {
    // The same object may be set again, which just puts it back on its box.
    if (_object && _object != object) _object->remove();
    _object = std::move(object);
    placeObject();
    return *this;
}

void UIDragItem::placeObject() {
    Node* home = homeOfObject();
    if (!_object || !home) return;
    home->add(_object, _box->z() + _z);
    const Point centre = home->toLocal(_box->parent()->toWorld(_box->box().centre()));
    // Moves by the gap between the centres, so the object's anchor doesn't matter.
    _object->setPosition(_object->position() + centre - _object->box().centre());
}

Node* UIDragItem::homeOfObject() const {
    constexpr int CONTENT_AND_VIEW = 2;
    const auto* object = dynamic_cast<const DragObject*>(_object.get());
    Node* home = _box->parent();
    if (!home || !object || !object->isInScrollView()) return home;
    for (int level = 0; level < CONTENT_AND_VIEW && home->parent(); ++level) home = home->parent();
    return home;
}

}  // namespace ovri
