#pragma once

#include "ovri/module/common/ClaimButton.h"
#include "ovri/module/common/TabWindow.h"
#include "ovri/module/common/layout/kit.h"

namespace ovri {

/// The welfare house: its level, how it is raised, and today's gifts.
class TeamWelfareTab2Panel : public TabPage {
public:
    explicit TeamWelfareTab2Panel(Borrowed<Node> window);
    void refresh() override;

private:
    void putHouse(Column& column);
    void putGifts(Column& column);

    Ref<Text> _level, _cost, _total, _own;
    Ref<UIPushButton> _levelUp;
    Ref<Node> _gifts, _items;
    Ref<ClaimButton> _take;
    std::optional<int> _shownLevel;
};

}  // namespace ovri
