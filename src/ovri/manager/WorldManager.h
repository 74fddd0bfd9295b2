#pragma once

#include "ovri/data/Spot.h"
#include "ovri/manager/BaseManager.h"
#include "ovri/util/WorldUtil.h"

namespace ovri {

struct MoXingCfg;

/// Where the produced weapons of one kind stand on the home base.
struct WuQizuobiaoCfg {
    Int64 id = 0;  // of the weapon
    Int64 model = 0;
    double fanzhuan = 1;  // -1 mirrors the model
    Spot pos;
    TABLE("WuQizuobiaoCfg", id, model, fanzhuan, pos)
};

struct WorldState {
    int lastPos = 0;
    bool locked = false;
    bool mapPreloaded = false;
    bool resourcePreloaded = false;
};

/// The hub of the world map: where the player looks, and the tables that the scenes are made from.
class WorldManager : public Manager<WorldState> {
public:
    const ChangJingCfg* getSceneCfg(SceneId id) const;
    const MoXingCfg* getAvatarCfg(Int64 modelId) const;
    const WuQizuobiaoCfg* getWeaponPosById(Int64 weaponId) const;

    /// The position number of the player's base.
    int getSelfPos() const;
    /// The position number at which the world map opens.
    int getLastPos() const { return _state.lastPos; }
    void setLastPos(int position) { _state.lastPos = position; }
    /// Goes to a scene. From one map to another only the view travels, and without a tile nothing does.
    void changeScene(SceneId id, std::optional<Tile> tile = {});

    /// The tutorial holds the camera: drags do nothing.
    void lockMap(bool locked) { _state.locked = locked; }
    bool isLock() const { return _state.locked; }

    /// Loads the tiles of the home base ahead, a row at a time. These two work once.
    void preLoadMap();
    void preLoadResource();

private:
    void registerAll() override;
    void toViewPlayers(const std::optional<Spot>& focus);
};

}  // namespace ovri
