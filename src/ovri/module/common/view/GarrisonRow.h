#pragma once

#include "ovri/manager/WorldRecords.h"
#include "ovri/module/common/layout/ListRow.h"
#include "ovri/net/Proto/Troop.h"

namespace ovri {

class AvatarView;

/// A fellow's troop that helps to hold a place, with a key that gives it an order and one that sends it home. Each list
/// of such troops derives its row from it.
class GarrisonRow : public ListRow {
protected:
    static constexpr double KEY_OFFSET = 26;  // of both keys, from the middle of the row

    /// `order` needs a name and a width.
    GarrisonRow(double width, UIPushButton::Options order);

    /// All but the detail, and which keys can be seen.
    void showTroop(const FriendGarrison& garrison);
    /// The detail of a troop that holds the place.
    void showPresence();
    bool defends() const { return _garrison.state == GARRISON_DEFENDING; }

    virtual void giveOrder() const = 0;
    virtual void sendBack() const = 0;

    FriendGarrison _garrison;
    Ref<UIPushButton> _order, _sendBack;

private:
    Ref<AvatarView> _head;
};

}  // namespace ovri
