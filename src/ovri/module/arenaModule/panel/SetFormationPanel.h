#pragma once

#include "ovri/module/armyModule/page/ArmySettingPage.h"

namespace ovri {

/// The arena's second tab: the formation page, set to the arena's formation.
class SetFormationPanel : public ArmySettingPage {
public:
    explicit SetFormationPanel(Borrowed<Node> window)
        : ArmySettingPage(window, ArmyPage::Plans, {.enemyType = EnemyType::Arena}) {}
};

}  // namespace ovri
