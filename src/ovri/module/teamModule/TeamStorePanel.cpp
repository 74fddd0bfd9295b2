/*
 * Sets a source that holds the shelf by value and asks the team manager for its goods, then
 * reloads the list.
 */
#include "ovri/module/teamModule/TeamStorePanel.h"

#include "ovri/manager/TeamManager.h"

namespace ovri {

void TeamStorePanel::updatePanel(JunTuanShangdianCfg::Shelf shelf, Keep keep) {
    source = [shelf] {
        const auto& team = the<TeamManager>();
        return shelf == JunTuanShangdianCfg::Shelf::Rare ? team.getZenPinItemList() : team.getPuTongItemList();
    };
    reload(keep);
}

}  // namespace ovri
