/*
 * Shows name, quality colour and description of a piece of equipment in the shared icon layout,
 * and stays empty for an unknown id.
 */
#include "ovri/module/common/alerts/ShipSkillTipsAlert.h"

#include "ovri/data/ShipTables.h"
#include "ovri/module/common/view/ItemCell.h"
#include "ovri/module/common/view/SkillCell.h"
#include "ovri/util/Colours.h"

namespace ovri {

ShipSkillTipsAlert::ShipSkillTipsAlert(Int64 itemId) {
    auto* piece = row<HangMuSkillCfg>(itemId);
    if (!piece) return;
    // The room follows SkillCell although the icon is an ItemCell. No note is given, so none adds
    // height.
    layOut({.icon = placed<ItemCell>({.item = {itemId}, .isNum = false, .canClick = false}),
            .iconRoom = SkillCell::ITEM_SIZE,
            .lines = {{piece->name, qualityColour(piece->pinzhi)}},
            .description = piece->desc});
}

}  // namespace ovri
