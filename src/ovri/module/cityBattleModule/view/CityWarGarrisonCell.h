#pragma once

#include "ovri/module/common/AvatarView.h"
#include "ovri/module/common/layout/ListRow.h"
#include "ovri/net/Proto/Troop.h"

namespace ovri {

/// A member's troop at a city of the legion, or on its way there. Only the legion's leaders may order it.
class CityWarGarrisonCell : public ListRow {
public:
    static constexpr double WIDTH = 540;

    explicit CityWarGarrisonCell(int cityPos);

    /// The first in line cannot be moved up.
    void show(const FriendGarrison& garrison, bool isFirst);

private:
    bool defends() const;
    void showArrival();
    void onTopClick() const;
    void onSendBackClick() const;

    int _cityPos;
    FriendGarrison _garrison;
    Ref<AvatarView> _head;
    Ref<UIPushButton> _btnTop, _sendBack;
};

}  // namespace ovri
