#pragma once

#include "ovri/world/effect/SeaWarEvents.h"
#include "ovri/world/obj/WildBuilding.h"

namespace ovri {

/// One of the nine tiles of the world boss. The middle one shows the fortress and its four forts; those of the ring
/// show nothing, and are where the battles play.
class WorldBossBuilding : public WildBuilding {
public:
    WorldBossBuilding();

    void setData(int pos);
    bool isMain() const;
    /// The battle on a tile of the ring comes from the tile one step further out.
    BossAssault getEffectPos() const;

    bool checkInRect(const Rect& area) const override;

private:
    bool needBase() const override { return false; }
    void toOpen() override;
};

}  // namespace ovri
