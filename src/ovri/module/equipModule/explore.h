#pragma once

#include "ovri/module/TabData.h"
#include "ovri/module/screens.h"

namespace ovri {

/// The campaign's second tab is where parts are won.
inline void exploreForParts() {
    open("ChapterMod", TabData{2});
}

}  // namespace ovri
