#pragma once

#include "engine/node.h"

// What several windows of a general show.

namespace ovri {

struct JunguanCfg;

/// The troops, or for a civil general the prosperity, that he adds at a quality.
String qualityBonusText(const JunguanCfg& general, int quality);
/// Where a civil general serves. Empty for a building that does not stand.
String postText(Int64 buildId);
/// One flash of light over a portrait.
void playGrowthEffect(Node& portrait);

}  // namespace ovri
