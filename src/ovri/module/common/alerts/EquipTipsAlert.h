#pragma once

#include "ovri/module/common/alerts/IconTipsAlert.h"
#include "ovri/module/common/alerts/tips.h"

namespace ovri {

/// Tells what a weapon part gives at its level and modification.
class EquipTipsAlert : public IconTipsAlert {
public:
    explicit EquipTipsAlert(const EquipTips& tips);
};

}  // namespace ovri
