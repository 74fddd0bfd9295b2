#pragma once

#include "ovri/module/commanderModule/chip/CommonSkillCell.h"
#include "ovri/module/commanderModule/chip/SkillChipListCell.h"
#include "ovri/module/commanderModule/chip/WeaponMenuPage.h"
#include "ovri/module/common/layout/kit.h"

namespace ovri {

/// The chip tab of the commander's window: six categories of chips, the reset, and the way to skill books.
class WeaponSkillPanel : public WeaponMenuPage {
public:
    explicit WeaponSkillPanel(Borrowed<Node> window);

    /// Without an index: the first menu for which the bag holds a piece, else the common chips.
    void chooseMenu(std::optional<int> index) override;
    void refresh() override;

private:
    void showCategory() override;
    template <class Cell>
    void putList();
    void onClickBtnRest() const;

    Ref<UIListView> _list;
    Ref<Text> _books;
};

}  // namespace ovri
