#pragma once

#include <set>

#include "ovri/module/common/TabWindow.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/inviteModule/InviteCell.h"
#include "ovri/net/Proto/Troop.h"

namespace ovri {

/// Chooses members of the legion and friends, and invites them to join a troop. It is opened with the AddTaskTroopReq
/// of a march, which it sends with the invitations, or with an InviteData for a troop that is out already.
class InviteModule : public TabWindow {
private:
    /// The players of one tab.
    struct Circle {
        std::vector<InviteMemInfo> players;
        std::set<Int64> selected;
        bool allTicked = false;
    };

    void registerAll() override;
    void initUI() override;
    void doLoad(const LoadData& data) override;
    void onSelectedTabFun(int index) override;

    void showHints(int troopKind);
    Circle& shownCircle() { return selectedIndex() == 1 ? _legion : _friends; }
    void selectAll(bool selected);
    std::vector<Int64> invited() const;
    void send();

    std::optional<AddTaskTroopReq> _march;
    UInt32 _target = 0;
    UInt16 _inviteType = 0;
    String _helpText;

    Circle _legion, _friends;
    bool _answered = false;
    bool _legionSeen = false;

    Ref<Footer> _footer;
    Ref<UICheckBoxButton> _all;
    Ref<UIPushButton> _help;
    Ref<ListOf<InviteCell, InviteMemInfo>> _list;
};

}  // namespace ovri
