#pragma once

#include "ovri/module/commanderModule/chip/WeaponMenuCell.h"
#include "ovri/module/common/TabWindow.h"
#include "widgets/UIListView.h"

namespace ovri {

class Text;

/// What the tabs of chips and auras share: a row of categories, and below it their list, under a cover while the
/// category is locked.
class WeaponMenuPage : public TabPage {
public:
    /// Each time that its tab is chosen. Without an index the page chooses by itself.
    virtual void chooseMenu(std::optional<int> index) = 0;

protected:
    /// An index without a button changes nothing; but a page that shows no category yet takes its first.
    void showMenu(int index);

    /// Takes the top of the body for the buttons of these indexes.
    WeaponMenuPage(Borrowed<Node> window, int firstMenu, int lastMenu);

    /// -1 before the first choice.
    int category() const { return _menuIndex - 1; }
    /// Lists the rows of a category that has just been chosen.
    virtual void showCategory() = 0;
    /// Covers the body with that reason; an empty one uncovers it.
    void setLock(const String& reason);

    std::vector<Ref<WeaponMenuCell>> _menus;

private:
    int _menuIndex = 0;
    Ref<Node> _cover;
};

}  // namespace ovri
