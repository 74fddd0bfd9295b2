#pragma once

#include "engine/node.h"
#include "ovri/module/wildInfoModule/MapPlaceData.h"

namespace ovri {

/// The plate above the circle of WildPlayerInfoPanel: picture, name, level and particulars. Its anchor is the centre.
class WildPlayerDetailPanel : public Node {
public:
    struct Options {
        MapPlace place;
        PLACE
    };

    explicit WildPlayerDetailPanel(const Options& options);

private:
    void putPortrait(const MapObjectInfo& info);
};

}  // namespace ovri
