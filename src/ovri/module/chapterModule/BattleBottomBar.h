#pragma once

#include "engine/node.h"

namespace ovri {

class Bar;
class Label;
class RewardBox;

/// The foot of a stage map: the chapter's stars with their three reward boxes, and what a fight costs there, which is
/// energy or attempts.
class BattleBottomBar : public Node {
public:
    struct Options {
        Int64 chapterId = 0;  // one that has a row
        PLACE
    };

    explicit BattleBottomBar(const Options& options);

private:
    struct Tier {
        Ref<Label> threshold;
        Ref<Node> glow;
        Ref<RewardBox> box;
    };

    void putTier(int tier, Int64 threshold);
    void showStars();
    Label& putSupply(const String& name, const String& skin, Callback buy);
    void putEnergy();
    void putAttempts(Int64 chapterType);

    Int64 _chapterId;
    Ref<Bar> _bar;
    Ref<Label> _gained;
    std::vector<Tier> _tiers;
};

}  // namespace ovri
