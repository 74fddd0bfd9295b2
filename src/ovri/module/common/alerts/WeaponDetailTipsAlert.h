#pragma once

#include "engine/node.h"

namespace ovri {

/// A unit's page of the encyclopedia. Only its own button closes it.
class WeaponDetailTipsAlert : public Node {
public:
    explicit WeaponDetailTipsAlert(Int64 weaponId);
};

}  // namespace ovri
