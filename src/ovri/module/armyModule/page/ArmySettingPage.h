#pragma once

#include "ovri/manager/TroopManager.h"
#include "ovri/module/common/TabWindow.h"

namespace ovri {

class ArmyActionPanel;
class ArmyDrag;
class ArmyOrders;
class EnemySide;
class GeneralBar;
class OwnSide;
class ReservePanel;
class UIPushButton;
struct GeneralPick;

/// The page on which every formation of the game is set up. It takes the whole window below the tabs and brings its
/// own ground. A page serves one target: for another, its window makes a new one.
///
/// Every edit changes the model and then fires ARMY_UPDATE_TROOP_UI, at which cells and panels draw it anew.
class ArmySettingPage : public TabPage {
public:
    ArmySettingPage(Borrowed<Node> container, ArmyPage pageType, ArmyData target = {});

    void refresh() override;

    /// Fills the slots, by power and by load in turn.
    void onMaxPower();
    /// For the tutorial. Empty until the page has been built, shortly after its load.
    Ref<UIPushButton> getMaxBtn() const;
    Ref<UIPushButton> getJiangLingBtn() const;

private:
    /// All that lasts from the building of the page to its unloading.
    struct Built {
        Ref<Node> frame;
        Ref<OwnSide> own;
        Ref<EnemySide> enemy;
        Ref<GeneralBar> bar;
        Ref<ArmyActionPanel> actions;
        Ref<ReservePanel> reserve;
        Ref<ArmyDrag> drag;
        Ref<ArmyOrders> orders;
        std::optional<int> plan;  // empty until the plan button has been pressed
        bool fillsByLoad = false, showsGenerals = false, locked = false;
    };

    void registerAll() override;
    void doLoad(const LoadData& data) override;
    void doUnLoad() override;
    TroopManager& troop() const { return the<TroopMgrList>().of(_page); }
    bool ownsTroop() const { return troop().isOpenFor(getGuid()); }
    int pageNumber() const { return static_cast<int>(_page); }
    bool isLegionWar() const { return _target.enemyType == EnemyType::LegionWar; }

    void buildSoon();
    void build();
    void dropViews();
    void openFormation();
    void putField();
    void putPanels();
    void putDrag();
    void guideFirstGeneral() const;

    void changed() const;
    void redraw();
    void leaveGeneralView();
    void markSelected(int loc);
    void select(int loc);
    void chooseShip(int index);

    void onSlotTapped(int loc);
    void onBackgroundTapped();
    void placeFromReserve(UInt32 weaponId, int loc);
    void onCountChosen(Int64 count);
    void onUnitsMoved(int from, int to);
    void onGeneralMoved(int from, int to);
    void onGeneralsButton();
    void onShipButton() const;
    void onPlanButton();
    void onActionButton();

    void onGeneralPicked(const GeneralPick& pick);
    void onUnitsChanged();
    void showSavedLineUp();
    void lockLineUp(bool locked);

    ArmyPage _page;
    ArmyData _target;
    Built _built;
};

}  // namespace ovri
