#pragma once

#include "ovri/module/armyModule/ArmyData.h"
#include "ovri/module/common/TabWindow.h"

namespace ovri {

class UIPushButton;

/// The page on which every formation of the game is set up. It takes the whole window below the tabs and brings its
/// own ground. A page serves one target: for another, its window makes a new one.
class ArmySettingPage : public TabPage {
public:
    ArmySettingPage(Borrowed<Node> container, ArmyPage pageType, ArmyData target = {});

    /// Fills the slots, by power and by load in turn.
    void onMaxPower();
    /// For the tutorial. Empty until the page has been built, shortly after its load.
    Ref<UIPushButton> getMaxBtn() const;
    Ref<UIPushButton> getJiangLingBtn() const;
};

}  // namespace ovri
