#pragma once

#include "ovri/data/IdAmount.h"

namespace ovri {

enum class Finances {
    City,    // what a city yields in an hour
    Legion,  // what the legion has
};

/// Lists six goods, in the order of ZhuChengShuXingCfg::goods(), in a box over the legion's cities. Any touch closes
/// it.
void showFinances(Finances of, const IdAmounts& goods);

}  // namespace ovri
