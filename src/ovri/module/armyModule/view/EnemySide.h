#pragma once

#include "engine/node.h"
#include "ovri/module/armyModule/ArmyData.h"

namespace ovri {

class ArmyCell;

/// The upper part of a formation page: the enemy as far as he is known, or a word on what the formation is for. Its box
/// begins at the enemy's first slot and ends below the tabs.
class EnemySide : public Node {
public:
    struct Options {
        ArmyPage page = ArmyPage::Attack;
        ArmyData target;
        PLACE
    };

    explicit EnemySide(const Options& options);

    void showJiangLing(bool on);
    /// In place of a troop that the player has not sent to the war of the legions.
    void showAbsence(bool isAbsent);

private:
    void showStage(const ArmyData& stage);
    void showWorldTarget(Int32 position);
    void showAlly(const String& name);
    void showTroop(std::span<const WeaponUnit> units, std::span<const GeneralUnit> generals);
    void showCaption(EnemyType enemyType);
    void putNote(const String& title, const String& detail, Point at);

    Ref<Node> _absence;
    std::vector<Ref<ArmyCell>> _cells;
};

}  // namespace ovri
