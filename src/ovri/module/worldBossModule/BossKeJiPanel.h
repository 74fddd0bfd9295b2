#pragma once

#include "ovri/module/common/TabWindow.h"
#include "ovri/module/common/layout/kit.h"

namespace ovri {

/// A tactic against the world boss, with the price and the chance of its next level.
class BossKeJiCell : public ListRow {
public:
    static constexpr double HEIGHT = 126;

    BossKeJiCell();

    void show(Int32 tactic);

private:
    Int32 _tactic = 0;
    Ref<Price> _price;
    Ref<Picture> _max;
};

class BossKeJiPanel : public TabPage {
public:
    explicit BossKeJiPanel(Borrowed<Node> window);
    void refresh() override;

private:
    Ref<Text> _gold, _silicon;
    Ref<ListOf<BossKeJiCell, Int32>> _tactics;
};

}  // namespace ovri
