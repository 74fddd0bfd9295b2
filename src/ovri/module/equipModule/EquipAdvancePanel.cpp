/*
 * Shows a part beside the one it advances into, with the cost of the step and the items it gives
 * back. The constructor builds the lasting widgets, and refresh fills them from _part and its
 * advance config. refresh leaves early through showEnd when there is no further step, or through
 * showObstacle when the part is not modified far enough.
 */
#include "ovri/module/equipModule/EquipAdvancePanel.h"

#include "ovri/manager/EquipManager.h"
#include "ovri/module/common/itemTitle.h"
#include "ovri/module/common/view/NamedRewards.h"
#include "ovri/util/NumberFormat.h"

namespace ovri {

// The click reads _part when it runs, not when the panel is built.
EquipAdvancePanel::EquipAdvancePanel(Borrowed<Node> window, const ItemData& part)
    : EquipWorkPanel(window, part, {"equip_advance", "equip_advance_not_enough", [this] {
                                        the<EquipManager>().reqAdvanceEquip(_part.pos);
                                    }}) {
    auto section = put<Section>(_column, {.gap = 4});
    put<Text>(section, {.text = getLang("equip_advance_tip"), .style = Text::GOLD, .align = Align::Centre});
    const double width = section->innerWidth();
    auto pair = put<Node>(section, {.width = width, .height = 112});
    const auto side = [&](double x) {
        return Side{put<ItemCell>(pair, {.showLeftTop = true, .x = x, .y = 68}),
                    put<Text>(pair, {.style = Text::NAME, .align = Align::Centre, .x = x, .y = 8, .width = 260})};
    };
    // The two sides stand at the quarters and the arrows between them: a width of 400 gives 100,
    // 300 and 200.
    _before = side(width / 4);
    _after = side(width * 3 / 4);
    put<Picture>(pair, {.file = "image/common/levelUp_arrow.png", .x = width / 2, .y = 80})->setScale(0.7);
    put<Picture>(pair, {.file = "image/commanderList/step_arrow.png", .x = width / 2, .y = 40})->setScale(0.7);
    _returns = put<Node>(putCosts(getLang("equip_advance_tip2")), {.width = width, .height = 120});
}

void EquipAdvancePanel::Side::show(const ShownItem& part) const {
    icon->setItemDatas(part.itemId, part.amount, part.diy, part.level);
    name->setText(itemTitle(part.itemId, part.diy, part.level), itemColour(part.itemId));
}

void EquipAdvancePanel::refresh() {
    _before.show({_part.itemId, _part.count, _part.diy, _part.level});
    const PJjinjieCfg* step = the<EquipManager>().getAdvanceCfg(_part.itemId);
    // A part without a config row is treated like one that can never advance.
    const int type = step ? step->jinjie_type : int{PJjinjieCfg::NEVER};
    if (type != PJjinjieCfg::POSSIBLE) {
        _after.icon->clear();
        _after.name->setText(getLang("common_none"), Text::MUTED.colour);
        return showEnd(getLang(type == PJjinjieCfg::NEVER ? "equip_can_not_advance" : "equip_advance_max"), false);
    }
    // Just the id is passed, so the result doesn't take over the part's own diy and level.
    _after.show({step->jinjiehou_id});
    showCost({.item_cost = step->item_cost});
    // The cost is already shown at this point, so the player sees it even when blocked. With lv at
    // 3, a diy of 2 stops here and a diy of 3 goes on.
    if (_part.diy < step->lv) return showObstacle(getLang("equip_can_not_advance2", numToChineseNum(step->lv)));
    showReturns();
}

void EquipAdvancePanel::showReturns() {
    // Walks a copy, as disposing a child can alter the list of children. Without this clearing,
    // each refresh would lay new rewards over the old ones.
    for (const auto& shown : std::vector(_returns->children())) shown->dispose();
    put<NamedRewards>(_returns,
                      {.rewards = the<EquipManager>().getReturnItems(qualityOf(_part.itemId), _part.diy, _part.level),
                       .pitch = 109,
                       .width = _returns->width(),
                       .anchor = BOTTOM_LEFT});
}

}  // namespace ovri
