#pragma once

#include "ovri/module/common/TabWindow.h"

namespace ovri {

class CommanderCell;
class CommanderInfoView;
class DigitRow;
class Picture;
class ProsperityLevelCell;
class TroopsCell;
class UIPushButton;

/// The first tab of the commander's window: who he is, how many troops he leads, and what adds to them.
class DetailsPanel : public TabPage {
public:
    explicit DetailsPanel(Borrowed<Node> container);

    void refresh() override;
    /// Celebrates a new level of command.
    void playTroopsEffect();
    UIPushButton& getUpgradeCommanderBtn() const;

private:
    void putPortrait();

    Ref<CommanderInfoView> _info;
    Ref<TroopsCell> _rank;
    Ref<ProsperityLevelCell> _prosperity;
    Ref<CommanderCell> _command;
    Ref<Picture> _figure;
    Ref<DigitRow> _troops;
    Ref<Node> _celebration;
};

}  // namespace ovri
