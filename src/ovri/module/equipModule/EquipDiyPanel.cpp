/*
 * Previews one more modification of a part and requests it with or without protection by papers.
 * refresh looks up the present and the next config, settles whether the papers suffice, and fills
 * the head, the aid and the cost. showLevels works out the three lines of level, modification and
 * power. Ticking the box dispatches an event that leads back to showLevels, so the lines change
 * without a full refresh.
 */
#include "ovri/module/equipModule/EquipDiyPanel.h"

#include "ovri/data/GameDef.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/ActivityManager.h"
#include "ovri/manager/EquipManager.h"
#include "ovri/util/NumberFormat.h"

namespace ovri {

EquipDiyPanel::EquipDiyPanel(Borrowed<Node> window, const ItemData& part)
    : EquipWorkPanel(window, part, {"equip_diy", "equip_diy_not_enough", [this] {
                                        // The base gets this callback before _protect exists, so
                                        // it must not run during construction. It reads the tick
                                        // at the time of the click.
                                        the<EquipManager>().reqDiyEquip(_part.pos, _protect->isButtonSelected());
                                    }}) {
    putHead();
    auto aid = putAid();
    _protect = put<UICheckBoxButton>(aid, {.name = "protect",
                                           .text = getLang("equip_diy_protect"),
                                           .labelSize = 20,
                                           .x = TEXT_X + 18,
                                           .y = AID_CHOICE_Y,
                                           .click = [this] { onProtectClick(); }});
    _need = put<Text>(aid, {.size = 20, .x = AID_NOTE_X, .y = AID_CHOICE_Y, .width = aid->width() - AID_NOTE_X});
}

void EquipDiyPanel::registerAll() {
    addEvent(EventName::EQUIP_DIY_USE_ITEM, [this] { showLevels(); });
}

void EquipDiyPanel::refresh() {
    const auto& parts = the<EquipManager>();
    const int quality = qualityOf(_part.itemId);
    const PJgaizaoCfg* now = parts.getDiyCfg(_part.diy);
    const PJgaizaoCfg* next = now ? parts.getDiyCfg(_part.diy + 1) : nullptr;
    // Without a next config the head gets no new value.
    showHead([&](double base) { return next ? std::optional(base * next->stepFrom(*now, quality)) : std::nullopt; });

    const Int64 owned = parts.getDiyPaperNum();
    _hasPapers = next && owned >= next->cost;
    // The tick has to go before showLevels, which reads it to tell whether levels are lost. Owning
    // 2 papers at a cost of 3 clears it.
    if (!_hasPapers) _protect->setButtonSelected(false);
    showLevels();
    if (!next) return showEnd(getLang("equip_diy_max"), true);

    showAid(parts.getCommonCfg().item_2, owned, "equip_use_item2");
    _need->setText(getLang("equip_diy_need", join(_hasPapers ? "#3aff3f" : "#ff4f4f", owned), next->cost));
    showCost({.item_cost = next->materials(quality)});
}

void EquipDiyPanel::showLevels() {
    const auto& parts = the<EquipManager>();
    const PJgaizaoCfg* next = parts.getDiyCfg(_part.diy + 1);
    // Levels are lost only if there is a next step, the box is unticked and the activity lookup
    // finds nothing.
    const bool loses =
        next && !_protect->isButtonSelected() && !the<ActivityManager>().getActIconInfo(GameDef::YYHD_PARTS_EVOLVE_ID);
    // The new power counts both the higher modification and the lost levels, so the difference can
    // be negative: 500 before and 480 after show -20. At the last step powerAfter is computed but
    // not shown.
    const double power = parts.getPower(_part.itemId, _part.level, _part.diy);
    const double powerAfter =
        parts.getPower(_part.itemId, loses ? next->levelAfterLoss(_part.level) : _part.level, _part.diy + 1);
    line(0).updateData(getLang("equip_strength_lv", _part.level) + "  ",
                       loses ? std::optional(join(next->jiangdi_lv)) : std::nullopt, EquipAdd::DOWN);
    line(1).updateData(getLang("equip_diy_lv", numToChineseNum(_part.diy)) + "  ",
                       next ? std::optional(numToChineseNum(next->id)) : std::nullopt);
    line(2).updateData(getLang("equip_power", shortest(power)) + "  ",
                       next ? std::optional(shortest(powerAfter - power)) : std::nullopt);
}

void EquipDiyPanel::onProtectClick() {
    const bool ticked = _protect->isButtonSelected();
    if (ticked && !_hasPapers) {
        // Taking the tick back and returning before the event leaves the lines as they were, still
        // without protection.
        _protect->setButtonSelected(false);
        return showWord("道具不足");
    }
    if (ticked) showKey("equip_diy_open_protect");
    dispatchEvent(EventName::EQUIP_DIY_USE_ITEM, ticked);
}

}  // namespace ovri
