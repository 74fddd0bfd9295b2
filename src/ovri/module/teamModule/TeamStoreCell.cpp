/*
 * Draws one row of the legion's store and requests the purchase once the player has agreed. show
 * looks the goods up by id and paints one of two states, either price and key or the level that
 * the legion needs. onClickBtnBuy looks them up again by the id that show kept.
 */
#include "ovri/module/teamModule/TeamStoreCell.h"

#include "ovri/manager/TeamManager.h"
#include "ovri/module/common/askAsMember.h"
#include "ovri/module/common/itemTitle.h"
#include "widgets/onTap.h"

namespace ovri {

TeamStoreCell::TeamStoreCell()
    : ListRow({.button = blueKey("buy", getLang("common_10011"), [this] { onClickBtnBuy(); }), .height = 130 - GAP}) {
    const double side = button().getButtonSize().width;
    _price = putAside<Text>({.align = Align::Centre, .width = side});
    _stock = putUnder<Text>({.style = Text::GOLD, .size = 18});
    // Stands at the price's x and has the key's width, because it takes their place: show fills
    // either this or the price and blanks the other.
    _level = put<Text>(
        *this, {.style = Text::BAD, .align = Align::Centre, .x = _price->x(), .y = height() / 2, .width = side});
    onTap(*this, {.press = Press::Shrink, .swallow = false}, [] {});
}

void TeamStoreCell::show(Int32 goodsId) {
    const auto& team = the<TeamManager>();
    auto* goods = team.getTeamStoreCfg(goodsId);
    if (!goods) return;
    // Kept after the lookup has succeeded, so an unknown id changes neither the goods on view nor
    // what the key buys.
    _cfgKey = goodsId;
    showItem(goods->item_id);
    setTitle(join(itemTitle(goods->item_id), "*", goods->num, COLOR_1_STR, "(", team.getRoleBuyTimes(goodsId), "/",
                  goods->cishuxianzhi, ")"),
             itemColour(goods->item_id));
    _stock->setText(goods->isRare() ? getLang("team_1207", team.leftInStore(*goods)) : "");

    // For goods that need level 3, a legion of level 2 sees neither price nor key, just the 3;
    // from level 3 on it is the other way round.
    const bool unlocked = goods->juntuanlvl_xianzhi <= team.getTeamLevel();
    const String price = getLang(goods->costsContribution() ? "team_1139" : "team_1142", goods->gongxian);
    _price->setText(unlocked ? price : "", team.canPay(*goods) ? COLOR_1 : COLOR_6);
    _level->setText(unlocked ? "" : getLang("team_1141", goods->juntuanlvl_xianzhi));
    button().setVisible(unlocked);
    setGray(button(), !team.canBuy(*goods));
}

void TeamStoreCell::onClickBtnBuy() const {
    auto* goods = the<TeamManager>().getTeamStoreCfg(_cfgKey);
    if (!goods) return;
    // Two types: who doesn't want to be asked about his contribution any more has not said yes to spending gold.
    const auto [type, text] = goods->costsContribution() ? std::pair("TeamStoreCell:onClickBtnBuy", "team_1149")
                                                         : std::pair("TeamStoreCell:onClickBtnBuy.gold", "team_1145");
    // The id is copied, so a yes buys what was asked about even if the cell shows other goods by
    // then.
    askAsMember({.type = type, .text = getLang(text, goods->gongxian), .today = true},
                [id = _cfgKey] { the<TeamManager>().reqCorpsBuyReq(id); });
}

}  // namespace ovri
