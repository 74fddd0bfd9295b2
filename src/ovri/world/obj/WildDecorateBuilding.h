#pragma once

#include "engine/picture.h"
#include "ovri/world/obj/SceneObject.h"

namespace ovri {

struct ZhuangShiWuCfg;

/// An island, a stretch of land or a piece of the world's edge. It lies under all else and takes no taps.
class WildDecorateBuilding : public SceneObject {
public:
    void setData(const ZhuangShiWuCfg& decoration, int pos);

    bool checkInRect(const Rect& area) const override { return _area.intersects(area); }
    double getLayerIndex() const override;

private:
    void setAvatar(Int64 modelId);
    void showEdge(int pos);

    Rect _area;
};

}  // namespace ovri
