#pragma once

#include "ovri/module/activityModule/draw/DrawPanel.h"

namespace ovri {

class Badge;
class ItemCell;

/// Draws for fragments of weapon parts, with a ranking of the most eager explorers.
class PartsExplorePanel : public DrawPanel {
public:
    PartsExplorePanel(Borrowed<Node> window, const ActState& activity);
    void updatePanel() override;

private:
    void putKeys();
    void putBoard();
    void showOne(const ActLotteryRsp& reply) override { dealFew(reply.itemList); }

    std::vector<Ref<ItemCell>> _board;  // one for each group, in the order of the table
    Offer _one, _ten;
    Ref<Badge> _rankBadge;
};

}  // namespace ovri
