/*
 * Shows the gold of the player, a cell for each war technology and a line with the bonuses they
 * give. The constructor builds these parts and keeps those that change; refresh writes the current
 * values into them, after any of the three messages named in registerAll. Technologies are
 * numbered from 1, and both vectors hold them in that order.
 */
#include "ovri/module/chapterModule/panel/TeamWarTcgPanel.h"

#include "ovri/core/addEvents.h"
#include "ovri/data/WarTables.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/TeamBattleManager.h"
#include "ovri/module/chapterModule/cell/TeamWarTcgCell.h"
#include "ovri/module/common/layout/Vista.h"
#include "ovri/net/PlayerAttributes.h"
#include "ovri/net/Proto/CorpsWar.h"
#include "ovri/net/Proto/Player.h"
#include "ovri/util/NumberFormat.h"

namespace ovri {
namespace {

/// What the legion has learnt of a technology adds that much in the war, such as "攻击 +20%".
String bonusOf(int technology) {
    // Level 0 has no bonus of its own to show, so the row of level 1 lends the names of the
    // attributes, and the amount is written as 0 in COLOR_1. At level 3 both names and amount come
    // from the row of level 3, in COLOR_2. A technology without a row gives an empty text.
    const int level = the<TeamBattleManager>().getTechLevel(technology);
    const auto* learnt = row<ZhanZhengKeJiCfg>(ZhanZhengKeJiCfg::keyOf(technology, std::max(level, 1)));
    if (!learnt) return "";
    String names;
    for (const Int32 id : learnt->shuxing_id) {
        if (const auto* attribute = row<ShuXingBiaoCfg>(id)) names += attribute->attrDes + " ";
    }
    return names + coloured("+" + rateText(level > 0 ? learnt->shuzhi : 0), level > 0 ? COLOR_2 : COLOR_1);
}

String ownGold() {
    return getLang("teamBattle_1030", the<RoleManager>().record().jinBi);
}

}  // namespace

TeamWarTcgPanel::TeamWarTcgPanel(Borrowed<Node> window) : TabPage(window) {
    const auto column = put<Column>(body(), {.gap = ListRow::GAP, .x = body().width() / 2, .fromTop = ListRow::GAP});
    const auto notes = put<Section>(column, {.align = Align::Left});
    for (const char* key : {"teamBattle_1028", "teamBattle_1029"})
        put<Text>(notes, {.text = getLang(key), .style = Text::GOLD, .size = 18, .width = notes->innerWidth()});
    _gold = put<Text>(notes, {.text = ownGold(), .style = Text::NAME});
    for (int technology = 1; technology <= ZhanZhengKeJiCfg::TECHNOLOGIES; ++technology) {
        _technologies.push_back(make<TeamWarTcgCell>(technology));
        column->add(_technologies.back());
    }
    putBonuses(*column);
    Vista::putAbove(*column, "legion");
}

void TeamWarTcgPanel::putBonuses(Column& column) {
    constexpr double HEIGHT = 30;
    const auto board = put<Section>(column, {.title = getLang("teamBattle_bonuses")});
    const auto line = put<Node>(board, {.width = board->innerWidth(), .height = HEIGHT});
    const double pitch = line->width() / ZhanZhengKeJiCfg::TECHNOLOGIES;
    for (int place = 0; place < ZhanZhengKeJiCfg::TECHNOLOGIES; ++place) {
        _bonuses.push_back(put<Text>(line, {.style = Text::NAME,
                                            .align = Align::Centre,
                                            .x = pitch * (place + 0.5),
                                            .y = HEIGHT / 2,
                                            .width = pitch}));
    }
}

void TeamWarTcgPanel::registerAll() {
    addEvents<CorpsWarTechInfoRsp, CorpsWarTechLearningRsp, PlayerAttrNotify>(*this, [this] { refresh(); });
}

void TeamWarTcgPanel::refresh() {
    _gold->setText(ownGold());
    for (const auto& cell : _technologies) cell->refresh();
    // The number goes up before it is used, so the first text gets technology 1. This holds as
    // long as putBonuses adds the texts in the order of the technologies.
    for (int technology = 0; const auto& bonus : _bonuses) bonus->setText(bonusOf(++technology));
}

}  // namespace ovri
