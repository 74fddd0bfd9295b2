#pragma once

#include "ovri/module/common/alerts/IconTipsAlert.h"

namespace ovri {

/// Tells what a piece of carrier equipment does.
class ShipSkillTipsAlert : public IconTipsAlert {
public:
    explicit ShipSkillTipsAlert(Int64 itemId);
};

}  // namespace ovri
