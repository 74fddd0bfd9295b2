#pragma once

#include "ovri/module/common/view/GarrisonRow.h"

namespace ovri {

/// A friend's troop in the player's base, or on its way there.
class GarrisonCell : public GarrisonRow {
public:
    static constexpr double WIDTH = 570;

    GarrisonCell();

    void show(const FriendGarrison& garrison);

private:
    void showArrival();
    void giveOrder() const override;
    void sendBack() const override;
};

}  // namespace ovri
