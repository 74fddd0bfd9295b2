#pragma once

#include <map>
#include <set>

#include "ovri/data/WorldTables.h"
#include "ovri/util/WorldUtil.h"

namespace ovri {

/// Decides which objects stand on the map on show: those of the tables in a window around the camera, and those that
/// the server has in view. It holds positions, never objects, and one position may be held for both reasons.
class MapPopulation {
public:
    /// Moves the window. What stays in it is not touched.
    void showAround(Tile centre);
    /// Moves the window as soon as the screen might show what lies beyond it.
    void follow(Tile camera);
    /// The bases and pirates that the WorldManager has in view, in place of those of the last call.
    void showView();
    /// One record of a push. What it makes stays until it is withdrawn, whatever the next views list.
    void apply(const MapViewData& record);
    /// A base of the novice map whose row has changed.
    void showNoviceBase(int position);
    /// Takes all that it holds off the map.
    void clear();

private:
    void show(const MapViewData& record);

    Tile _centre;  // of the window
    std::set<int> _view, _objects, _decorations;
    std::map<Int64, int> _bases;  // where each player was seen last
};

}  // namespace ovri
