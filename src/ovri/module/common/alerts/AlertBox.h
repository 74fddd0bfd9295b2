#pragma once

#include "ovri/module/alert.h"

namespace ovri {

class UIPushButton;

/// What the boxes with buttons share: the frame, a message, keys that answer, and the closing after the answer.
class AlertBox : public Node {
protected:
    /// From the middle of a key or tick box to what may stand above it.
    static constexpr double KEY_ROOM = 32, CHOICE_ROOM = 16;

    AlertBox(Size size, FinishHandler finish);

    /// Centred, `y` above the middle of the box. A long one moves down as far as `floor`, then shrinks, and at last
    /// scrolls.
    void putMessage(const String& whole, double y, double floor);
    /// YES stands on the right, NO on the left, OK in the middle.
    Ref<UIPushButton> putKey(AlertMode tag, const String& label, double y, NoKey noKey = NoKey::Declines);

    virtual void onClick(AlertMode tag) = 0;
    void finish(AlertAnswer answer);

private:
    Size _frame;
    FinishHandler _finish;
};

}  // namespace ovri
