#pragma once

#include "ovri/module/common/layout/ListRow.h"
#include "ovri/net/Proto/SocialRecords.h"

namespace ovri {

/// A row of the nearby list: a base or another thing on the map. It takes the map there.
class WildNearCell : public ListRow {
public:
    WildNearCell();

    void show(const FriendsInfo& found);

private:
    void goThere() const;

    Ref<Node> _look;
    int _position = 0;
};

}  // namespace ovri
