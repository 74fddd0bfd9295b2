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
    /// The icon of the gift for joining a legion goes with the claim, until the server tells of that activity again.
    void setJoinGiftTaken(bool taken);

private:
    void showGifts();

    Ref<ConditionIcons> _running, _joinGift;
    Ref<MainIconCell> _signIn, _treasure;
    bool _joinGiftTaken = false;
};

}  // namespace ovri
