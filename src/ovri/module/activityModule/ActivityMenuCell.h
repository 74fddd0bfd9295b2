#pragma once

#include "engine/picture.h"
#include "ovri/net/Proto/Activity.h"
#include "widgets/Handler.h"

namespace ovri {

class Text;
class UIPushButton;

/// An entry in the menu of the activity window, with a red dot while rewards wait. An activity without a row in the
/// tables leaves it empty.
class ActivityMenuCell : public Node {
public:
    static constexpr double WIDTH = 125, HEIGHT = 114, GAP = 6;

    explicit ActivityMenuCell(Handler<UInt32> chosen);

    void show(const ActState& activity);
    void setMenuSelected(bool selected);

private:
    UInt32 _id = 0;
    Ref<UIPushButton> _button;
    Ref<Picture> _icon, _dot;
    Ref<Text> _name;
};

}  // namespace ovri
