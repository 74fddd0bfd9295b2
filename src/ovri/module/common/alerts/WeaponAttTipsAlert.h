#pragma once

#include "engine/node.h"
#include "ovri/module/common/alerts/tips.h"

namespace ovri {

/// Breaks the bonus on one attribute of a unit down by where it comes from.
class WeaponAttTipsAlert : public Node {
public:
    explicit WeaponAttTipsAlert(const WeaponAttTips& tips);
};

}  // namespace ovri
