#pragma once

#include "ovri/data/SceneryTables.h"
#include "ovri/world/obj/BaseBuilding.h"

namespace ovri {

/// A piece of the island that the enemy holds until a stage of the campaign is won. A tap attacks it.
class JuDianBuilding : public BaseBuilding {
public:
    void setData(const XSCJuDianCfg& stronghold);
    /// Shells it.
    void showFire(Callback done);
    /// Lets its figures flash.
    void blink(Callback done);

    double getLayerIndex() const override { return -999999; }

private:
    enum class Stage { Closed, Open, Passed };

    Stage stage() const;
    void putGround();
    void toOpen() override;

    XSCJuDianCfg _stronghold;
    std::vector<Ref<Picture>> _figures;
};

}  // namespace ovri
