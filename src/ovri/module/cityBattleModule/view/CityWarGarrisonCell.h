#pragma once

#include "ovri/module/common/view/GarrisonRow.h"

namespace ovri {

/// A member's troop at a city of the legion, or on its way there. Only the legion's leaders may order it.
class CityWarGarrisonCell : public GarrisonRow {
public:
    static constexpr double WIDTH = 540;

    explicit CityWarGarrisonCell(int cityPos);

    /// The first in line cannot be moved up.
    void show(const FriendGarrison& garrison, bool isFirst);

private:
    void showArrival();
    void giveOrder() const override;
    void sendBack() const override;

    int _cityPos;
};

}  // namespace ovri
