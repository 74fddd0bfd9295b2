#pragma once

#include "ovri/module/common/alert.h"

namespace ovri {

class UIPushButton;

/// What the boxes with buttons share: the frame, a message, keys that answer, and the closing after the answer.
class AlertBox : public Node {
protected:
    AlertBox(Size size, FinishHandler finish);

    /// Centred, `y` above the middle of the box.
    void putMessage(const String& text, double y);
    /// YES stands on the right, NO on the left, OK in the middle.
    Ref<UIPushButton> putKey(AlertMode tag, const String& label, double y);

    virtual void onClick(AlertMode tag) = 0;
    void finish(AlertAnswer answer);

private:
    double _width;
    FinishHandler _finish;
};

}  // namespace ovri
