#pragma once

#include "ovri/module/BasePage.h"

namespace ovri {

class UIPushButton;
class WildTroopCell;

/// The list of marches at the left edge of the world map: a row for each troop that the player has out, under a key
/// that folds them away. The map's screen tells it when they have changed.
class WildTroopPanel : public BasePage {
public:
    explicit WildTroopPanel(Borrowed<Node> container);

    void updateData();
    void setVisible(bool visible) { _root->setVisible(visible); }
    /// The countdowns stand until the next updateData().
    void stopAll();

private:
    void toggleFold();

    Ref<UIPushButton> _fold;
    Ref<Node> _rows;
    std::vector<Ref<WildTroopCell>> _cells;
};

}  // namespace ovri
