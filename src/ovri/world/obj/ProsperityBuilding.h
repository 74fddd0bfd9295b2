#pragma once

#include "ovri/world/obj/MainBuilding.h"

namespace ovri {

/// The monument. Its square is part of the ground; what stands on it are flags, the more the higher the prosperity.
class ProsperityBuilding : public MainBuilding {
public:
    ProsperityBuilding() : MainBuilding({.snug = Size{0, 25}}) {}

    /// The record counts only for the badge.
    void setData(Int64 slot, const BuildData* record) override;
    void updateProsperity();
    void setNameVisible(NameShowing showing) override;

private:
    void raiseFlags(Point centre, int count);
    void setAvatarFilter(double brightness) override;
    void toOpen() override;

    std::vector<Ref<Picture>> _flags;
};

}  // namespace ovri
