#pragma once

#include "engine/node.h"
#include "ovri/data/IdAmount.h"

namespace ovri {

/// What one of a chapter's star rewards holds, and the key that claims it: the content of a box above the stage map.
class BattleRewardPanel : public Node {
public:
    struct Options {
        Int64 chapterId = 0;  // one that has a row
        int tier = 1;
        PLACE
        Callback claimed;
    };

    static void show(Int64 chapterId, int tier);

    explicit BattleRewardPanel(const Options& options);

private:
    void putThreshold(Int64 stars);
    void putItems(const IdAmounts& items);
    void putClaimKey(Int64 chapterId, int tier);
};

}  // namespace ovri
