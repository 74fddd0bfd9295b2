#pragma once

#include "ovri/module/common/Badge.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/shipModule/ShipBuyData.h"
#include "ovri/module/shipModule/ShipPicture.h"

namespace ovri {

/// One carrier in the shop's list.
class ShipBuyCell : public ListRow {
public:
    ShipBuyCell();

    void show(const ShipOffer& offer, bool isBetter);

private:
    void view() const;

    ShipOffer _offer;
    Ref<ShipPicture> _picture;
    Ref<Text> _name, _facts;
    Ref<Badge> _badge;
};

}  // namespace ovri
