#pragma once

#include "widgets/UIPushButton.h"

namespace ovri {

class Bar;
class Countdown;
class VipBadge;

/// The two lines that tell what a VIP level takes and gives: the next one, or a higher one that is wanted. Their anchor
/// is the middle of their top.
Ref<Node> putVipLines(Borrowed<Node> parent, int wanted = 0);

/// The head of both VIP windows: the player's level, his way to the next, the time left of a trial, and one button.
class VipStatus : public Node {
public:
    static constexpr double WIDTH = 630, HEIGHT = 146;

    struct Options {
        UIPushButton::Options button;
        PLACE
    };

    explicit VipStatus(const Options& options);

    void refresh();
    UIPushButton& button() const { return *_button; }

private:
    Ref<VipBadge> _badge;
    Ref<Bar> _progress;
    Ref<UIPushButton> _button;
    Ref<Node> _lines, _trial;
    Ref<Countdown> _trialLeft;
};

}  // namespace ovri
