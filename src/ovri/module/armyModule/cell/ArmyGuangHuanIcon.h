#pragma once

#include "ovri/module/armyModule/cell/GuangHuanCell.h"

namespace ovri {

/// An aura that acts on a whole formation: its mark in a frame.
class ArmyGuangHuanIcon : public GuangHuanCell {
public:
    explicit ArmyGuangHuanIcon(const Options& options);

    void updateData(Int32 family, Int32 level) { updateUI(0, family * 10 + level); }
};

}  // namespace ovri
