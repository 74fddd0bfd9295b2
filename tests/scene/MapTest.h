#pragma once

#include "ovri/manager/RoleManager.h"
#include "ovri/net/Proto/Map.h"
#include "ovri/net/Proto/WorldBoss.h"
#include "tests/support/SceneTest.h"

namespace ovri {

/// The world map with nothing on it, and a server that leaves it so.
class MapTest : public SceneTest {
protected:
    static constexpr Int64 OWN_ID = 900;
    static constexpr UInt32 HOME = 210240;
    static constexpr UInt32 SEA = 211239;   // in the middle of the view; so is all from here to LAND, along x
    static constexpr UInt32 LAND = 213239;  // of a stretch that is three tiles long

    void SetUp() override {
        silent("MapViewPlayerReq");
        silent("WorldBossTroopReq");
        goHome();
        the<RoleManager>().setRoleId(OWN_ID);
        joinLegion(0);
        goToSea(WorldUtil::numToTile(SEA));
        scene().removeAllObjs();
    }

    static void joinLegion(Int64 id) {
        PlayerData role;
        role.zuoBiao = HOME;
        role.junTuanId = id;
        the<RoleManager>().setRoleData(role);
    }

    static Point pixelOf(int position) { return the<WorldUtil>().numToPix(position); }
};

}  // namespace ovri
