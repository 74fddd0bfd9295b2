#pragma once

#include <array>
#include <map>
#include <set>
#include <span>

#include "ovri/manager/BaseManager.h"
#include "ovri/manager/WorldRecords.h"
#include "ovri/util/SeaWarUtil.h"
#include "ovri/world/view/WildFleet.h"
#include "ovri/world/view/WildLine.h"

namespace ovri {

struct LineState {
    std::map<MarchKey, Ref<WildLine>> lines;
    std::map<MarchKey, Ref<WildFleet>> fleets;
    std::map<MarchKey, Ref<SeaWarLandArmy>> landArmies;
    std::set<MarchKey> lastDrawn;                        // from the last view and the pushes since
    std::array<std::vector<Ref<Picture>>, 4> dashPools;  // by line type
};

/// Draws the marches on the map: a line and a fleet for each, until the battle at its target takes over. It also keeps
/// the land armies, those of the battles too. While it is stopped it draws nothing.
class LineManager : public Manager<LineState> {
public:
    static constexpr double TIME_INTERVAL = 0.05;

    void start();
    void stop();

    /// As a push does it; for the tutorial's marches. One that is drawn on that way stays as it is.
    void showMarch(const WorldMarch& march);

    // Empty if the march has none. Keep the key beyond the frame, never the pointer.
    WildLine* getLine(MarchKey key) const;
    WildFleet* getFleet(MarchKey key) const;

    // These do nothing if the march has none.
    void removeLine(MarchKey key);
    void removeFleet(MarchKey key);
    void removeLandArmy(MarchKey key);

    /// An army that stands in a battle, at that side of the origin of `root`. It replaces any other of the march.
    void createLandArmy(MarchKey key, std::span<const WeaponUnit> units, SeaWarUtil::Side side, Node& root);

    Ref<Picture> getLineImg(LineType type);
    void returnLineImg(Ref<Picture> dash, LineType type);

private:
    void registerAll() override;
    void tearDown() override { stop(); }

    bool isStarted() const;
    void showMarches(std::span<const XingJunInfo> listed);
    void showView(std::span<const XingJunInfo> listed);
    void checkWorldBoss();
    void draw(const WorldMarch& march);
    void removeMarches(std::span<const WorldMarch> marches);
    void move();
    Ref<SeaWarLandArmy> newLandArmy(MarchKey key, Node& root);
    void handOver(const MarchArrival& arrival);
};

}  // namespace ovri
