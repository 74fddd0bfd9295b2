#pragma once

#include "ovri/module/wildInfoModule/WildPlayerInfoData.h"
#include "widgets/UIPushButton.h"

namespace ovri {

/// The large key of WildPlayerInfoPanel: it attacks the object, or guards a base of the player's legion.
class WildAttackBlock : public UIPushButton {
public:
    struct Options {
        WildPlayerInfoData subject;
        PLACE
    };

    explicit WildAttackBlock(const Options& options);
};

}  // namespace ovri
