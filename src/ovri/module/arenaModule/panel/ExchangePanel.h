#pragma once

#include "ovri/module/arenaModule/view/ExchangeCell.h"
#include "ovri/module/common/TabWindow.h"

namespace ovri {

/// The player's score and the goods of one tab of the arena's exchange. It is bare until the score is known.
class ExchangePanel : public TabPage {
public:
    ExchangePanel(Borrowed<Node> window, int tab);

    void refresh() override;

private:
    Ref<ScoreLabel> _score;
    Ref<ListOf<ExchangeCell, JJCDuiHuanCfg>> _list;
};

}  // namespace ovri
