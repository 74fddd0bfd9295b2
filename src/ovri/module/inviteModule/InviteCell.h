#pragma once

#include "ovri/module/common/AvatarView.h"
#include "ovri/module/common/layout/ListRow.h"
#include "ovri/net/Proto/Invite.h"
#include "widgets/UICheckBoxButton.h"

namespace ovri {

/// A player who can be invited, with a tick box. A tap on the row ticks it too.
class InviteCell : public ListRow {
public:
    /// `chosen` hears the player's id and the new state of his box.
    explicit InviteCell(std::function<void(Int64, bool)> chosen);

    void show(const InviteMemInfo& player, bool selected);

private:
    Int64 _roleId = 0;
    Ref<AvatarView> _head;
    Ref<UICheckBoxButton> _tick;
};

}  // namespace ovri
