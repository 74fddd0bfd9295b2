#include "ovri/module/chapterModule/cell/TeamWarTcgCell.h"

#include "ovri/data/WarTables.h"
#include "ovri/manager/TeamBattleManager.h"
#include "ovri/module/common/language.h"
#include "ovri/module/common/layout/Price.h"

namespace ovri {

TeamWarTcgCell::TeamWarTcgCell(int technology)
    : ListRow({.button = blueKey("learn", getLang("common_upgrade_text"),
                                 [technology] { the<TeamBattleManager>().learnNextLevel(technology); })}),
      _technology(technology),
      _price(putAside<Price>()),
      _chance(putUnder<Text>({.style = Text::GOOD})) {}

/// At the top it shows the last level, which no key learns again.
void TeamWarTcgCell::refresh() {
    const int level = the<TeamBattleManager>().getTechLevel(_technology);
    const int shown = std::min(level + 1, ZhanZhengKeJiCfg::TOP_LEVEL);
    const auto* next = row<ZhanZhengKeJiCfg>(ZhanZhengKeJiCfg::keyOf(_technology, shown));
    setVisible(next);
    if (!next) return;
    setIcon(next->icon);
    setTitle(join(next->name, " Lv.", level));
    setDetail(next->miaoshu);
    _price->show(next->cost);
    _chance->setText(join(getLang("teamBattle_1082"), next->chenggong / 100, "%"));
}

}  // namespace ovri
