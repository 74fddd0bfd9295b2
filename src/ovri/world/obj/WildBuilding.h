#pragma once

#include <set>

#include "ovri/module/wildInfoModule/MapPlaceData.h"
#include "ovri/world/obj/BaseBuilding.h"

namespace ovri {

/// What a base of the novice map has beyond the record of a real one.
struct BaseScript {
    Int64 model = 0;  // in place of the look that its prosperity gives; 0 for none
    Int64 zhangjie_id = 0;
    Int64 zhanyi_id = 0;  // the stage that is fought for it
};

/// A player's base on a map, and the base class of all that stands on a tile and can be tapped. At sea it stands on an
/// island; its name lies under it. Taps reach it through its tile, never through its picture.
class WildBuilding : public BaseBuilding {
public:
    /// What the tutorial makes of a tap.
    enum class GuideState { None, Fight, Fly, Done = 999 };

    WildBuilding();

    /// Again with each new record of its tile.
    void setData(const MapViewData& record, const BaseScript& script = {});
    int getPos() const { return _pos; }
    /// False for a mine, pirates, a city and the world boss.
    bool isPlayerBase() const { return _record.has_value(); }
    Int64 playerId() const { return _record ? _record->playerId : 0; }

    void setAvatar(Int64 modelId, Tappable tappable = Tappable::No) override;
    void updateProtectState(int status);
    /// Blows up and burns. With a time, it leaves the scene that long after the blast.
    void showFire(double removeTime = 0);

    /// Its tile was tapped.
    void doClick();
    void setState(GuideState state) { _guideState = state; }

    // The battles that play here end with the object.
    void setSeaWar(Int64 playerId, Int64 teamId) { _battles.emplace(playerId, teamId); }
    void removeSeaWarMovie(Int64 playerId, Int64 teamId) { _battles.erase({playerId, teamId}); }

    bool checkInRect(const Rect& area) const override;
    void dispose() override;

protected:
    using BaseBuilding::doClick;
    static constexpr int SMALL_ISLAND = 402;

    virtual bool needBase() const;
    /// Who holds it, and whether that is the player's legion: again when he joins or leaves one.
    virtual void showHolder();
    String getBasePath() const;
    /// Makes the name plate anew, in the size that it has on a map.
    void initUI(const NamePlate::Options& look = {});
    /// Smoke over what has been laid waste.
    void showRuin(bool isRuin);
    /// The avatar's row, or a row of zeros while there is none.
    const MoXingCfg& model() const;
    void openRing(const MapObjectInfo& info) const;

    Point platePlace() const override { return {model().headPos.x, model().footPos.y}; }
    void setAvatarFilter(double brightness) override;
    void toOpen() override;

    int _pos = 0;

private:
    void showName(const MapViewData& record);
    void openStage() const;
    void burn(double removeTime);

    std::optional<MapViewData> _record;
    BaseScript _script;
    GuideState _guideState = GuideState::None;
    std::optional<bool> _honoured;  // as the plate shows it
    int _islandId = SMALL_ISLAND;
    std::set<std::pair<Int64, Int64>> _battles;  // player and team
    Ref<Picture> _island, _flag, _smoke, _shield, _fire;
};

}  // namespace ovri
