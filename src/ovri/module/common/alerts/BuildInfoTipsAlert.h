#pragma once

#include "engine/node.h"

namespace ovri {

/// Tells what the next level of a type of building gives, costs and takes.
class BuildInfoTipsAlert : public Node {
public:
    BuildInfoTipsAlert(Int64 buildType, int buildLv);
};

}  // namespace ovri
