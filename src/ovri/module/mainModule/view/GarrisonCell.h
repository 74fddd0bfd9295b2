#pragma once

#include "ovri/module/common/layout/ListRow.h"
#include "ovri/net/Proto/Troop.h"

namespace ovri {

class AvatarView;

/// A friend's troop in the player's base, or on its way there.
class GarrisonCell : public ListRow {
public:
    static constexpr double WIDTH = 570;

    GarrisonCell();

    void show(const FriendGarrison& garrison);

private:
    void showArrival();
    void onToggleClick() const;
    void onSendBackClick() const;

    FriendGarrison _garrison;
    Ref<AvatarView> _head;
    Ref<UIPushButton> _toggle, _sendBack;
};

}  // namespace ovri
