#pragma once

#include "engine/node.h"

namespace ovri {

class ConditionIcons;
class MainIconCell;

/// The icons of running activities at the right of the home base, with their counts and countdowns. It lies at (0, 0).
class ActivityIcons : public Node {
public:
    explicit ActivityIcons(const Options& options);

    void refresh();
    /// The gift for joining a legion has been claimed: its icon goes, though its activity may run on.
    void endJoinGift();

private:
    void showGifts();

    Ref<ConditionIcons> _running, _joinGift;
    Ref<MainIconCell> _signIn, _treasure;
    bool _joinGiftTaken = false;
};

}  // namespace ovri
