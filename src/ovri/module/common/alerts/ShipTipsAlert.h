#pragma once

#include "engine/node.h"
#include "ovri/module/common/alerts/tips.h"

namespace ovri {

/// The card of a carrier with its skill, attributes and equipment, each of which opens a tooltip of its own.
class ShipTipsAlert : public Node {
public:
    explicit ShipTipsAlert(const ShipTips& tips);
};

}  // namespace ovri
