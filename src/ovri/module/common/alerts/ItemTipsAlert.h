#pragma once

#include "ovri/module/common/alerts/IconTipsAlert.h"
#include "ovri/module/common/alerts/tips.h"

namespace ovri {

/// Tells what an item is good for and where to get it.
class ItemTipsAlert : public IconTipsAlert {
public:
    explicit ItemTipsAlert(const ItemTips& tips);
};

/// The line that tells where to get an item; empty where its row does not say.
String whereToGet(Int64 itemId);

}  // namespace ovri
