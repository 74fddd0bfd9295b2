#pragma once

#include <deque>

#include "ovri/net/Proto/WorldBoss.h"
#include "ovri/world/effect/SeaWarEvents.h"
#include "ovri/world/obj/WildBuilding.h"

namespace ovri {

class BossBar;

/// One of the nine tiles of the world boss. The middle one shows the fortress and its four forts, the hit points, and
/// every hit; those of the ring show nothing, and are where the battles play.
class WorldBossBuilding : public WildBuilding {
public:
    static constexpr Int64 FORTRESS = 312;  // its model

    WorldBossBuilding();

    void setData(int pos);
    bool isMain() const;
    /// The battle on a tile of the ring comes from the tile one step further out.
    BossAssault getEffectPos() const;

    // For the one in the middle

    void update(const WorldBossMapInfoNotify& info);
    /// Parts 1 to 6; one that is destroyed smokes. There is no fifth.
    void updateState(int part, int state);
    /// Shows the numbers one after the other. Ignored while no event is known.
    void updateHurt(std::span<const WorldBossHurt> hits);
    /// The event is over.
    void endEvent();

    bool checkInRect(const Rect& area) const override;
    void dispose() override;

private:
    bool needBase() const override { return false; }
    void toOpen() override;
    Node* part(int number) const;
    void showNextHit();

    std::map<int, Ref<Picture>> _forts;  // by their numbers as parts
    std::map<int, Ref<Picture>> _smoke;
    Ref<Node> _front;  // over the fleets and their lines, which all end here
    Ref<BossBar> _bar;
    std::deque<WorldBossHurt> _hits;
    bool _isKnown = false;
};

}  // namespace ovri
