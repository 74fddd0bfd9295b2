#pragma once

#include "ovri/module/armyModule/ArmyData.h"
#include "ovri/module/common/layout/ButtonRow.h"

namespace ovri {

class Text;
class UICheckBoxButton;

/// The foot of a formation page: the buttons "plan" and "fill", what the target costs, and the button "action" that
/// sends or saves the formation.
class ArmyActionPanel : public Node {
public:
    struct Options {
        ArmyPage page = ArmyPage::Attack;
        ArmyData target;
        PLACE
        Callback planTapped, fillTapped, sweepTapped, actionTapped;
    };

    explicit ArmyActionPanel(const Options& options);

    void showPlan(int index);
    /// Names the fill that the next press will run. The highlight of a first press ends for good.
    void showNextFill(bool byLoad);
    void showMarchTime(double seconds);
    void showSweep(bool allowed);
    /// Leaves only the action, grey but still listening.
    void showLocked(bool locked);

    bool repairsWithGold() const;
    const Ref<UIPushButton>& fillButton() const { return _fill; }

private:
    void putExplanation();
    void putButtons(const Options& options);
    void putCosts(const ArmyData& target);

    Ref<ButtonRow> _buttons;
    Ref<UIPushButton> _plan, _fill, _sweep, _action;
    Ref<Node> _highlight;
    Ref<Text> _marchTime;
    Ref<UICheckBoxButton> _goldRepair;
};

}  // namespace ovri
