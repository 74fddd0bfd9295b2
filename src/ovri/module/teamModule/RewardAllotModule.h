#pragma once

#include "ovri/module/common/BaseWindow.h"
#include "ovri/module/common/layout/TableRow.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/net/Proto/SocialRecords.h"

namespace ovri {

/// A member to whom one kind of spoils can be given.
class RewardChooseAllotCell : public TableRow {
public:
    static TableColumns columns();

    RewardChooseAllotCell();

    void show(const CorpsMember& member, Int32 itemId);

private:
    Int64 _roleId = 0;
    Int32 _itemId = 0;
};

/// Where chief and deputies give spoils of war to members. It is opened with an AllotData.
class RewardAllotModule : public BaseWindow {
private:
    void registerAll() override;
    void initUI() override;
    void doLoad(const LoadData& data) override;
    void showAmount();

    Int32 _itemId = 0;
    Ref<ItemCell> _item;
    Ref<Text> _amount;
    Ref<ListOf<RewardChooseAllotCell, CorpsMember>> _members;
};

}  // namespace ovri
