#pragma once

#include "ovri/module/common/ClaimButton.h"

namespace ovri {

/// A chest that shows a ClaimStatus: closed, rattling while its reward waits, and open. Its anchor is the centre.
class RewardBox : public Node {
public:
    struct Options {
        String name = "box";
        double scale = 0.8;
        bool pulses = false;  // while it waits
        PLACE
        Callback tapped;  // at any status
    };

    explicit RewardBox(const Options& options);

    void setStatus(Int64 status);

private:
    Options _options;
    Ref<Picture> _chest;
    std::optional<Int64> _status;
};

}  // namespace ovri
