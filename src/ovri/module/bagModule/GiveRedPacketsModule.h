#pragma once

#include <set>

#include "ovri/module/common/Popup.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/common/view/ContactsCell.h"
#include "ovri/net/Proto/Bag.h"
#include "widgets/UICheckBoxButtonGroup.h"

namespace ovri {

/// Gives red packets to members of the legion or to friends. It is opened with their ItemData.
class GiveRedPacketsModule : public PopupModule {
private:
    void registerAll() override;
    void doLoad(const LoadData& data) override;
    void showTab();
    void tick(Int64 roleId, bool ticked);
    void give() const;

    ItemData _packets;
    std::set<Int64> _ticked;
    Ref<UICheckBoxButtonGroup> _tabs;
    Ref<ListOf<ContactsCell, Contact>> _list;
    Ref<UIPushButton> _giveButton;
};

}  // namespace ovri
