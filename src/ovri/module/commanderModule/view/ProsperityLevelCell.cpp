/*
 * Shows the prosperity level that belongs to the current prosperity, and the troops it adds. The
 * button and the card itself open the same screen. updateDatas also sets the badge, so both change
 * only when it is called.
 */
#include "ovri/module/commanderModule/view/ProsperityLevelCell.h"

#include "ovri/manager/BuildManager.h"
#include "ovri/manager/CommanderManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/common/Badge.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/screens.h"

namespace ovri {
namespace {

void openLevels() {
    open("ProsperityMod");
}

}  // namespace

ProsperityLevelCell::ProsperityLevelCell(const Options& options)
    : DetailsCell(options, "image/player/prosperityCard.png",
                  blueKey("prosperityLevels", getLang("commander_10059"), openLevels), openLevels),
      _badge(put<Badge>(*this, {.autoHide = true, .x = WIDTH - 24, .y = HEIGHT - 24})) {}

void ProsperityLevelCell::updateDatas() {
    const auto [level, troops] = the<CommanderManager>().getProsperityLevel(the<RoleManager>().record().fanRong);
    show(getLang("commander_10063", level), troops);
    // The badge serves as a flag and not as a count: it gets 1 or 0, and autoHide takes it away at
    // 0.
    _badge->updateNum(the<BuildManager>().checkProsperityInfo(BuildManager::Announce::No) ? 1 : 0);
}

}  // namespace ovri
