/*
 * Declares a page whose widgets are put once by the constructor and filled again by each
 * refresh(). The Refs are kept for that purpose: they are the parts whose content changes while
 * the page lives.
 */
#pragma once

#include "ovri/module/cityBattleModule/view/BonusCell.h"
#include "ovri/module/cityBattleModule/view/CityListCell.h"
#include "ovri/module/common/TabWindow.h"
#include "ovri/module/common/layout/kit.h"

namespace ovri {

/// The cities of the player's legion, and his dividend.
class CurOccupyPanel : public TabPage {
public:
    explicit CurOccupyPanel(Borrowed<Node> window);

    void refresh() override;

private:
    void putDividend(Node& strip);
    void showDividend();
    void showTax();

    Ref<ListOf<CityListCell, Int64>> _cities;
    Ref<BonusTable> _dividend;
    Ref<Text> _officeBonus, _prosperityBonus, _taxTime;
    Ref<UIPushButton> _collect;
};

}  // namespace ovri
