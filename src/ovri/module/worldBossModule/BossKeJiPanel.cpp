/*
 * Lists the tactics against the world boss and lets the player raise their levels. refresh()
 * writes the two balances and reloads the list, whose rows look up their own level and table
 * entries in show(). The key of a row only sends a request for the tactic shown last; the row
 * changes when a later refresh() reads the new level from WorldBossManager.
 */
#include "ovri/module/worldBossModule/BossKeJiPanel.h"

#include "ovri/manager/Resources.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/WorldBossManager.h"
#include "ovri/module/common/layout/Vista.h"
#include "ovri/util/NumberFormat.h"

namespace ovri {

BossKeJiCell::BossKeJiCell()
    : ListRow({.button = blueKey("upgrade", getLang("common_upgrade_text"),
                                 [this] { the<WorldBossManager>().reqWorldBossTechLvReq(_tactic); }),
               .height = HEIGHT}),
      _price(putAside<Price>()) {
    _max =
        put<Picture>(*this, {.file = "image/common/icon_max.png", .scale = 0.5, .x = button().x(), .y = height() / 2});
}

/// The words are those of the next level; at the top, of the last.
void BossKeJiCell::show(Int32 tactic) {
    // The key reads this when it is pressed, so it must follow the row to each new tactic.
    _tactic = tactic;
    const auto& boss = the<WorldBossManager>();
    const int level = boss.levelOf(tactic);
    // No entry for the next level means that the top is reached. If the table ends at level 5, a
    // tactic at 5 takes its words from 5, hides price and key, and shows the picture of the
    // maximum in the place of the key.
    const auto* next = boss.getBossTechCfg(BossZhanShuCfg::keyOf(tactic, level + 1));
    const auto* words = next ? next : boss.getBossTechCfg(BossZhanShuCfg::keyOf(tactic, level));
    if (!words) return;
    setIcon(words->icon);
    setTitle(join(words->name, " ", getLang("common_role_level", level)));
    // The table holds the chance a hundred times larger than it is shown: 2500 reads as 25.
    setDetail(getLang("worldBoss_1011", words->skilldes, words->chenggong / 100));
    _price->show(words->rescost[0], words->rescost[1]);
    _price->setVisible(next);
    button().setVisible(next);
    _max->setVisible(!next);
}

BossKeJiPanel::BossKeJiPanel(Borrowed<Node> window) : TabPage(window) {
    const auto head = body().top(116);
    const auto plate = put<Section>(head, {.align = Align::Left, .x = display::cx(), .fromTop = 4, .height = 108});
    put<Text>(plate,
              {.text = the<RoleManager>().getCommonTipsCfg("bossdes_2"), .wrap = true, .width = plate->innerWidth()});
    _gold = put<Text>(head, {.size = 20, .x = 25, .y = 28, .width = 280});
    _silicon = put<Text>(head, {.size = 20, .x = 330, .y = 28, .width = 280});
    _tactics = put<ListOf<BossKeJiCell, Int32>>(body(), {.name = "tactics"});
    _tactics->source = [] { return the<WorldBossManager>().tactics(); };
}

void BossKeJiPanel::refresh() {
    _gold->setText(getLang("worldBoss_1009", the<RoleManager>().getJinBi()));
    const auto silicon = static_cast<double>(getPropertyByCost("silicon"));
    _silicon->setText(getLang("worldBoss_1010", shortNumber(silicon)));
    _tactics->reload(Keep::Place);
    Vista::putUnder(*_tactics, "fortress");
}

}  // namespace ovri
