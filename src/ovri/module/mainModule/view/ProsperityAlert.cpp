/*
 * Shows the player's prosperity as a bar and as digits, and opens its window at a tap.
 * updatePanel() redraws all of it from the player's record and ends with the mark; checkActive()
 * can be called alone when only the mark may have changed.
 */
#include "ovri/module/mainModule/view/ProsperityAlert.h"

#include "ovri/manager/BuildManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/common/Badge.h"
#include "ovri/module/common/DigitRow.h"
#include "ovri/module/screens.h"
#include "ovri/util/NodeUtil.h"
#include "ovri/util/NumberFormat.h"
#include "widgets/Bar.h"
#include "widgets/onTap.h"

namespace ovri {

ProsperityAlert::ProsperityAlert(const Options&) : Picture({.file = "image/main/properityBg.png"}) {
    setName("prosperity");
    _bar = put<Bar>(*this, {.image = "#common/progress_jingYan.png",
                            .background = "#common/progress_bg3.png",
                            .padding = {4, 4},
                            .fill = Fill::Clip,
                            .x = 63,
                            .y = 11,
                            .width = 83,
                            .height = 16});
    _digits = put<DigitRow>(*this, {.type = NumType::Main, .gap = {-1, 0}, .x = width() / 2, .y = 27, .height = 17});
    _badge = put<Badge>(*this, {.autoHide = true, .scale = 0.7, .x = width() + 2, .y = height() - 4});
    onTap(*this, {.press = Press::Brighten}, [] { open("ProsperityMod"); });
}

void ProsperityAlert::updatePanel() {
    const PlayerData& role = the<RoleManager>().record();
    _bar->setPercent(percent(role.fanRong, role.fanRongMax));
    // The "f" between the two numbers is drawn as a slash, as in QuickIconCell.
    _digits->setText(shortNumber(role.fanRong) + "f" + shortNumber(role.fanRongMax));
    // This has to follow setText(), since the new text decides the width. It leaves 24 units of
    // the background free.
    shrinkToWidth(_digits, width() - 24);
    checkActive();  // of the highest level no event tells that it has been reached
}

void ProsperityAlert::checkActive() {
    // Asks without announcing, because this runs at each redraw and not just when a level is
    // reached.
    _badge->updateNum(the<BuildManager>().checkProsperityInfo(BuildManager::Announce::No) ? 1 : 0);
}

}  // namespace ovri
