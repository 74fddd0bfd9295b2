#include "ovri/module/chapterModule/panel/TeamWarTcgPanel.h"

#include "ovri/core/addEvents.h"
#include "ovri/data/WarTables.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/chapterModule/cell/TeamWarTcgCell.h"
#include "ovri/net/Proto/CorpsWar.h"
#include "ovri/net/Proto/Player.h"

namespace ovri {

TeamWarTcgPanel::TeamWarTcgPanel(Borrowed<Node> window) : TabPage(window) {
    const auto column = put<Column>(body(), {.gap = ListRow::GAP, .x = body().width() / 2, .fromTop = ListRow::GAP});
    const auto notes = put<Section>(column, {.align = Align::Left});
    for (const char* key : {"teamBattle_1028", "teamBattle_1029"})
        put<Text>(notes, {.text = getLang(key), .style = Text::GOLD, .size = 18, .width = notes->innerWidth()});
    _gold = put<Text>(notes, {.style = Text::NAME});
    for (int technology = 1; technology <= ZhanZhengKeJiCfg::TECHNOLOGIES; ++technology) {
        _technologies.push_back(make<TeamWarTcgCell>(technology));
        column->add(_technologies.back());
    }
}

void TeamWarTcgPanel::registerAll() {
    addEvents<CorpsWarTechInfoRsp, CorpsWarTechLearningRsp, PlayerAttrNotify>(*this, [this] { refresh(); });
}

void TeamWarTcgPanel::refresh() {
    _gold->setText(getLang("teamBattle_1030", the<RoleManager>().record().jinBi));
    for (const auto& cell : _technologies) cell->refresh();
}

}  // namespace ovri
