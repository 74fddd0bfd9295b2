/*
 * Declares a card of fixed size that show() can fill with one day after another.
 */
#pragma once

#include "ovri/module/common/ClaimButton.h"
#include "ovri/module/common/layout/Text.h"
#include "ovri/net/Proto/Activity.h"

namespace ovri {

/// One day of the sign-in.
class SignInRewardsCell : public Node {
public:
    static constexpr double WIDTH = 630, HEIGHT = 175, GAP = 15;

    SignInRewardsCell();
    void show(const ActDetail& day);

private:
    // 0 until the first show(), so the indexes of real days must differ from it.
    UInt32 _day = 0;
    Ref<Text> _title;
    Ref<Node> _rewards;
    Ref<ClaimButton> _claim;
};

}  // namespace ovri
