/*
 * Shows a good with its price and a trade key, which sends the id that show stored last.
 */
#include "ovri/module/arenaModule/view/ExchangeCell.h"

#include "ovri/manager/ArenaManager.h"

namespace ovri {

ExchangeCell::ExchangeCell()
    : ListRow({.button =
                   blueKey("trade", getLang("team_1140"), [this] { the<ArenaManager>().reqArenaExchangeReq(_goodId); }),
               .width = 622,
               .height = 119 - GAP,
               .tapped = [] {}}) {}  // it only gives way under the finger

void ExchangeCell::show(const JJCDuiHuanCfg& good) {
    const auto* info = the<ArenaManager>().getArenaInfo();
    // A score equal to the price is enough: 300 buys a good for 300. Without arena info nothing is
    // affordable.
    const bool affordable = info && info->score >= good.integral;
    _goodId = good.id;
    showItem(good.item_id);
    _price->show(join(good.integral), affordable ? COLOR_2 : COLOR_6);
    setGray(button(), !affordable);
}

}  // namespace ovri
