/*
 * Shows the arena score above the goods of one exchange tab. Without arena info, refresh returns
 * before it touches either.
 */
#include "ovri/module/arenaModule/panel/ExchangePanel.h"

#include "ovri/manager/ArenaManager.h"

namespace ovri {

ExchangePanel::ExchangePanel(Borrowed<Node> window, int tab) : TabPage(window) {
    const auto strip = body().top(56);
    put<ColourLayer>(strip, {.opacity = 150, .y = 4, .width = strip->width(), .height = strip->height() - 4});
    _score = put<ScoreLabel>(strip, {.size = 24, .x = strip->width() / 2, .y = 30});
    _list = put<ListOf<ExchangeCell, JJCDuiHuanCfg>>(body(), {});
    _list->source = [tab] { return the<ArenaManager>().getExchangeCfg(tab); };
}

void ExchangePanel::refresh() {
    const auto* info = the<ArenaManager>().getArenaInfo();
    if (!info) return;
    _score->show(getLang("arena_1009", info->score), Text::NAME.colour);
    // The rows are drawn anew because each weighs its price against the score, but the list stays
    // where it was scrolled.
    _list->reload(Keep::Place);
}

}  // namespace ovri
