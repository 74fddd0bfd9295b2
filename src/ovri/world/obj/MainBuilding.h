#pragma once

#include "ovri/world/obj/BaseBuilding.h"

namespace ovri {

/// The building on a slot of the home base. Until it is built it is a grey ruin, under a lock or a hammer.
class MainBuilding : public BaseBuilding {
public:
    MainBuilding();

    /// `record` is empty while the slot is locked. The whole look follows from the two.
    virtual void setData(Int64 slot, const BuildData* record);

    void showTouchEffect() override;
    void setNameVisible(NameShowing showing) override;

protected:
    void toOpen() override;

private:
    void showSign();
    bool isMine() const;

    Int64 _buildType = 0;
    bool _isRuin = false;
    Ref<Picture> _sign;
};

}  // namespace ovri
