#pragma once

#include "ovri/module/common/TabWindow.h"
#include "ovri/module/common/layout/kit.h"

namespace ovri {

/// The two merit rankings: of all players, and of the player's legion.
class DetailMeritPanel : public TabPage {
public:
    explicit DetailMeritPanel(Borrowed<Node> window);

    void refresh() override;

private:
    enum Ranking { ALL, LEGION };

    void registerAll() override;
    void choose(Ranking ranking);
    void fill(Ranking ranking, Keep keep);

    std::array<Ref<RankTable>, 2> _rankings;
    std::array<bool, 2> _isKnown{};  // until then it is bare
};

}  // namespace ovri
