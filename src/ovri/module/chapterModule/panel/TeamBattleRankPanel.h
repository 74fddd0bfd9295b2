#pragma once

#include "ovri/module/common/TabWindow.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/net/Proto/CorpsWar.h"

namespace ovri {

/// The rankings of the legion war, with the keys that tell what they win.
class TeamBattleRankPanel : public TabPage {
public:
    enum class Ranking { Legions = 1, Members };

    /// That one; without it the player chooses.
    explicit TeamBattleRankPanel(Borrowed<Node> window, std::optional<Ranking> only = {});

    /// Asks for the ranking anew. A player who may choose begins with the legions.
    void begin();
    void refresh() override;

private:
    void registerAll() override;
    void putMenu();
    void select(Ranking ranking);
    void show(Keep keep);

    Ranking _ranking;
    std::vector<CorpsWarRank> _legions;
    Ref<UICheckBoxButtonGroup> _menu;
    Ref<RankTable> _table;
};

}  // namespace ovri
