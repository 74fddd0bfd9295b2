#pragma once

#include "ovri/module/common/TabWindow.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/net/Proto/CommonRecords.h"

namespace ovri {

/// A kind of spoils, and how many of it are left to allot. A tap leads there.
class RewardAllotCell : public ListRow {
public:
    RewardAllotCell();

    void show(const KeyInt32& reward);

private:
    Int32 _itemId = 0;
};

/// What the legion has won in its wars and not yet given to members.
class TeamWelfareTab3Panel : public TabPage {
public:
    explicit TeamWelfareTab3Panel(Borrowed<Node> window);
    void refresh() override { _list->reload(Keep::Place); }

private:
    Ref<ListOf<RewardAllotCell, KeyInt32>> _list;
};

}  // namespace ovri
