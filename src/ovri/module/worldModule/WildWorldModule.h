#pragma once

#include "ovri/module/UIModule.h"
#include "ovri/module/wildTroopModule/WildTroopPanel.h"
#include "ovri/module/worldModule/MapPopulation.h"
#include "ovri/module/worldModule/view/WildSelectEffect.h"
#include "ovri/module/worldModule/view/WildWorldInfoPanel.h"

namespace ovri {

struct MapTap;
struct WildPan;

/// Runs for as long as the world map or the novice map is on show. It has no window: it keeps the map's objects in step
/// with the camera and the server, routes taps to them, and carries the panels that lie over the map.
class WildWorldModule : public UIModule {
private:
    void registerAll() override;
    void registerWorldMap();
    void doLoad(const LoadData& data) override;
    void doUnLoad(const LoadData& data, Unload reason) override;

    void viewWildPos(int position);
    void panToWildPos(const WildPan& pan);
    void onClickMap(const MapTap& tap);
    void openEmptyTile() const;

    MapPopulation _population;
    Ref<WildWorldInfoPanel> _info = put<WildWorldInfoPanel>(_root);
    Ref<WildTroopPanel> _troops = make<WildTroopPanel>(_root);
    WildSelectEffect _marker;
    int _tapped = 0;  // the position under the marker
};

}  // namespace ovri
