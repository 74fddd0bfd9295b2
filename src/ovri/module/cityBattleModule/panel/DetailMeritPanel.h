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
    void registerAll() override;
    void choose(int ranking);
    void fill(Keep keep);

    std::array<Ref<RankTable>, 2> _rankings;
    bool _hasNews = false;  // until then both are bare
};

}  // namespace ovri
