#pragma once

#include "ovri/module/common/PrizeDeal.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/net/Proto/CommonRecords.h"

namespace ovri {

/// The content of the box that deals the prizes of ten hunts like cards, and offers ten more.
class ShowTenRewardsAlert : public Column {
public:
    struct Options {
        int board = 1;
        PLACE
        Callback again;
        Callback done;
    };

    explicit ShowTenRewardsAlert(const Options& options);

    /// No more than ten.
    void updatePanel(const std::vector<ItemInfo>& prizes);

private:
    void light(Node& cell, int index);

    int _board;
    std::vector<Int64> _rare;
    IdAmounts _itemList;
    Ref<PrizeDeal> _deal;
    Ref<UIPushButton> _btnTen;
};

}  // namespace ovri
