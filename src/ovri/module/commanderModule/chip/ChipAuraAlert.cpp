/*
 * Builds a tooltip with the icon, name, state and description of what a chip opens. showPage()
 * finds the row and passes AlertManager a factory for the node, which is laid out once and does
 * not follow later changes.
 */
#include "ovri/module/commanderModule/chip/ChipAuraAlert.h"

#include "engine/picture.h"
#include "ovri/manager/CommanderManager.h"
#include "ovri/module/common/alerts/Window.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/common/manager/AlertManager.h"

namespace ovri {

void ChipAuraAlert::showPage(Int64 skillId) {
    const auto* chip = the<CommanderManager>().getChipCfg(skillId);
    if (!chip) return;
    // The pointer to the row is captured, not a copy, so the row must still exist when the factory
    // runs.
    the<AlertManager>().showTooltip({.type = "ChipAuraAlert", .dim = 100},
                                    [chip] { return make<ChipAuraAlert>(*chip); });
}

ChipAuraAlert::ChipAuraAlert(const XinPianSkillCfg& chip) {
    const auto plate = putTipsBackground(*this, {390, 170});
    // Centred at 195, half of the plate's 390, the strip of 360 leaves 15 at each side.
    put<Picture>(plate,
                 {.file = "#common/input_bg.png", .stretch = true, .x = 195, .y = 42, .width = 360, .height = 60});
    put<Picture>(plate, {.file = "#common/skillCellBg.png", .scale = 0.85, .x = 58, .y = 117});
    put<Picture>(plate, {.file = chip.iconUrl, .scale = 0.85, .x = 58, .y = 117});
    put<Text>(plate, {.text = chip.jihuoname, .style = Text::NAME, .x = 110, .y = 134, .width = 260});
    // Read once, to choose both the wording and its colour, so that the two agree.
    const bool complete = the<CommanderManager>().isChipComplete(chip.id);
    put<Text>(plate, {.text = getLang(complete ? "research_9" : "commander_10078"),
                      .style = {18, complete ? COLOR_2 : COLOR_6},
                      .x = 110,
                      .y = 101});
    put<Text>(plate, {.text = chip.activeDesc, .wrap = true, .x = 24, .y = 67, .width = 343, .height = 52});
}

}  // namespace ovri
