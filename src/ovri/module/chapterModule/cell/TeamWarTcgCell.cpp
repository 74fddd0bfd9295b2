/*
 * Shows the level a technology has reached, with the price and chance of the next one from the
 * configuration table. refresh reads the level from TeamBattleManager, so it must run again after
 * a level is learnt.
 */
#include "ovri/module/chapterModule/cell/TeamWarTcgCell.h"

#include "ovri/data/WarTables.h"
#include "ovri/manager/TeamBattleManager.h"
#include "ovri/module/common/layout/Price.h"
#include "ovri/module/language.h"
#include "ovri/util/NumberFormat.h"

namespace ovri {

TeamWarTcgCell::TeamWarTcgCell(int technology)
    : ListRow({.button = blueKey("learn", getLang("common_upgrade_text"),
                                 [technology] { the<TeamBattleManager>().learnNextLevel(technology); })}),
      _technology(technology),
      _price(putAside<Price>()),
      _chance(putUnder<Text>({.style = Text::GOOD})) {}

/// At the top it shows the last level, which no key learns again. A level that the table lacks cannot be learnt.
void TeamWarTcgCell::refresh() {
    const int level = the<TeamBattleManager>().getTechLevel(_technology);
    // At level 0 this leads to the row of level 1, while the title still says Lv.0.
    const int shown = std::min(level + 1, ZhanZhengKeJiCfg::TOP_LEVEL);
    const auto* next = row<ZhanZhengKeJiCfg>(ZhanZhengKeJiCfg::keyOf(_technology, shown));
    // Icon, name and description come from level 1, so they stay when the next level is missing.
    // Without that row the whole cell is hidden.
    const auto* first = row<ZhanZhengKeJiCfg>(ZhanZhengKeJiCfg::keyOf(_technology, 1));
    setVisible(first);
    if (first) {
        setIcon(first->icon);
        setTitle(join(first->name, " Lv.", level));
        setDetail(first->miaoshu);
    }
    setGray(button(), !next);
    _price->setVisible(next);
    if (next) _price->show(next->cost);
    _chance->setText(next ? getLang("teamBattle_1082") + rateText(next->chenggong) : "");
}

}  // namespace ovri
