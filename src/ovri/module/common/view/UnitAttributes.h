#pragma once

#include "engine/picture.h"

namespace ovri {

struct WuQiCfg;

/// Attack, life, load and skill of a unit type without any bonus, two by two.
class UnitAttributes : public Node {
public:
    struct Options {
        const WuQiCfg& unit;
        PLACE
    };

    explicit UnitAttributes(const Options& options);
};

}  // namespace ovri
