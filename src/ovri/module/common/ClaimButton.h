#pragma once

#include "widgets/UIPushButton.h"

namespace ovri {

/// How far a reward is, as servers count it. Any number above these counts as claimed.
namespace ClaimStatus {
inline constexpr int NOT_YET = 0, READY = 1, CLAIMED = 2;
}

/// The key that claims a reward: gold while it can be had, grey before, and grey with "已领取" afterwards. It begins
/// grey. Set its status at every opening and with every reply.
class ClaimButton : public UIPushButton {
public:
    struct Options {
        String name = "claim";
        std::optional<String> text;   // until it is claimed; "领取" unless given
        std::optional<String> early;  // in place of the text, until it can be claimed
        ButtonSize size = BUTTON_SIZE_3;
        /// A tap greys it until the next status, or until the server refuses.
        bool waits = false;
        PLACE
        Callback click;
    };

    explicit ClaimButton(const Options& options);

    void setStatus(Int64 status);

private:
    String _text, _early;
    Int64 _status = ClaimStatus::NOT_YET;
};

}  // namespace ovri
