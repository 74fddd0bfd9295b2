#pragma once

#include "engine/node.h"
#include "ovri/manager/TroopManager.h"
#include "widgets/Handler.h"

namespace ovri {

class ArmyDragCell;
class CountPlate;
class GuangHuanCell;
class JiangLingCell;
class Picture;
class Text;

/// One slot of a formation: a plate on the slanted ground, 135 by 68, with its units or its general. An own slot
/// follows the page's formation; an enemy's stays as it was made. Its anchor is the middle of the plate.
class ArmyCell : public Node {
public:
    struct Options {
        ArmyPage page = ArmyPage::Attack;
        int location = 1;  // taps go to "slot1" ...
        // Only for an enemy's slot
        UInt32 weaponId = 0;
        Int64 amount = 0;
        Int64 generalId = 0;
        int quality = 0;
        PLACE
    };

    explicit ArmyCell(const Options& options);

    /// Hands the name to the cell's parent, so that no tall figure of a slot in front hides it.
    void raiseCaption();

    /// Draws the slot as the formation has it, and returns to the view of the units.
    void onUpdate();
    void updateAmount();
    void updateJiangLing();

    /// Shows the general in place of the units.
    void showJiangLing(bool on, bool canClick = true);
    void showGuangHuan(bool on);

    /// A tap tells the location, then the unit type (0 for none).
    void setClickCallback(Handler<int> clicked) { _clicked = std::move(clicked); }
    void setSelectWeaponCallback(Handler<UInt32> selected) { _weaponSelected = std::move(selected); }

    /// Out of sight while its content is carried.
    void setLifted(bool lifted);
    /// What is carried would land here: the figure that it would replace fades.
    void setAimedAt(bool aimed);

    // What is dragged
    Ref<ArmyDragCell> createImage(bool inScrollList = false) const;
    Ref<JiangLingCell> createJiangLingImage() const;

    JiangLingCell& getJiangLingCell() const { return *_general; }
    bool isJiangLingShow() const;
    UInt32 getWeaponId() const { return _weaponId; }
    Int64 getAmount() const { return _amount; }
    int getLocation() const { return _location; }
    bool isEnemy() const;

private:
    TroopManager& troop() const { return the<TroopMgrList>().of(_page); }
    void drawUnits();
    void onTapped();

    ArmyPage _page;
    int _location;
    UInt32 _weaponId;
    Int64 _amount;
    UInt32 _figureOf = 0;
    Handler<int> _clicked;
    Handler<UInt32> _weaponSelected;
    Ref<Picture> _plate;
    Ref<Node> _units, _figure, _caption;
    Ref<Text> _name;
    Ref<CountPlate> _count;
    Ref<JiangLingCell> _general;
    Ref<GuangHuanCell> _aura;
};

}  // namespace ovri
