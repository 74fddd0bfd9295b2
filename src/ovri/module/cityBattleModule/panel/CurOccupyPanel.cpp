/*
 * Shows the cities the legion holds and, below them, the player's share of the dividend with a key
 * to collect it. The constructor lays out the page once and gives the list its source; refresh()
 * then fills everything from the managers, and each part copes with data that has not come yet.
 * Collecting only sends a request, and the page changes when it is next refreshed.
 */
#include "ovri/module/cityBattleModule/panel/CurOccupyPanel.h"

#include "ovri/manager/CityWarManager.h"
#include "ovri/manager/LoginManager.h"
#include "ovri/manager/MainManager.h"
#include "ovri/module/cityBattleModule/panel/FinancialDetailsAlert.h"
#include "ovri/module/common/Decor.h"
#include "ovri/module/common/HelpButton.h"
#include "ovri/module/language.h"
#include "ovri/module/screens.h"

namespace ovri {
namespace {

constexpr double DIVIDEND_HEIGHT = 280, TITLE_HEIGHT = 68, LEFT = 20, KEYS = 100;  // from the right

constexpr Int64 CLASSICS = 24000023;

using Goods = std::array<Int64, 6>;

// The position decides the id: the first five amounts get consecutive ids from ITEM_GEM on, the
// sixth gets CLASSICS. The third amount, for example, meets a list of size 2 and becomes ITEM_GEM
// + 2. Callers must therefore keep to this order.
IdAmounts withIds(const Goods& amounts) {
    IdAmounts goods;
    for (const Int64 amount : amounts) {
        const bool isResource = goods.size() < 5;
        goods.push_back({isResource ? GameDef::ITEM_GEM + std::ssize(goods) : CLASSICS, amount});
    }
    return goods;
}

IdAmounts ownShare(const CityOwnBonusRsp& bonus) {
    return withIds({bonus.jing, bonus.tie, bonus.you, bonus.dian, bonus.gui, bonus.jsmz});
}

// Can be tapped before the bonus is known; the box then opens with the amounts of a default
// CityOwnBonusRsp. The tj fields are the legion's, while ownShare takes those of the player.
void showTreasury() {
    const auto& bonus = the<CityWarManager>().getOwnBonusInfo();
    const CityOwnBonusRsp all = bonus.value_or(CityOwnBonusRsp{});
    showFinances(Finances::Legion, withIds({all.tjJing, all.tjTie, all.tjYou, all.tjDian, all.tjGui, all.tjJsmz}));
}

}  // namespace

CurOccupyPanel::CurOccupyPanel(Borrowed<Node> window) : TabPage(window) {
    body().footer({.buttons = {blueKey("details", getLang("cityBattle_1065"), [] { open("CityDetailMod"); }),
                               blueKey("reports", getLang("cityBattle_1011"), [] { open("CityWarReportMod"); })}});
    // The footer and the strips at the bottom and top are taken from the body first, and the list
    // is put into what remains.
    putDividend(*body().bottom(DIVIDEND_HEIGHT));
    putCityHead(*body().top(TableHead::HEIGHT + 6), CityListCell::Shows::Time);
    _cities = put<ListOf<CityListCell, Int64>>(body(), {.name = "cities", .empty = "当前未占领城市"});
    _cities->makeCell = [] { return make<CityListCell>(CityListCell::Shows::Time); };
    // Uses the list of cities without a check, so it may run only once that list is there;
    // refresh() sees to this.
    _cities->source = [] {
        std::vector<Int64> ids;
        const auto& war = the<CityWarManager>();
        for (const CityState& city : *war.getMyTeamCityList()) {
            // Strongholds have no entry here and are left out, so a legion that holds nothing else
            // sees the text for an empty list.
            if (war.getCityShuXingCfg(city.cityId)) ids.push_back(city.cityId);
        }
        return ids;
    };
}

void CurOccupyPanel::putDividend(Node& strip) {
    const auto plate = put<Node>(strip, {.x = 5, .y = 4, .width = Section::WIDTH, .height = strip.height() - 8});
    putPlate(plate, plate->size());
    const double width = plate->width(), titleY = plate->height() - TITLE_HEIGHT / 2;
    const auto title =
        put<Text>(plate, {.text = getLang("cityBattle_1009"), .style = Text::GOLD, .x = LEFT, .y = titleY});
    put<HelpButton>(plate, {.help = the<CityWarManager>().getHelpCfg(BangZhuXinXiCfg::DIVIDEND),
                            .boxWidth = 560,
                            .x = LEFT + title->width() + 44,
                            .y = titleY});
    put<UIPushButton>(plate, blueKey("treasury", getLang("cityBattle_1048"), showTreasury))
        ->setPosition({width - KEYS, titleY});
    _dividend = put<BonusTable>(
        plate, {.x = width / 2, .fromTop = TITLE_HEIGHT + BonusCell::HEIGHT, .width = width - 2 * LEFT});

    _officeBonus = put<Text>(plate, {.size = 20, .x = LEFT, .y = 76, .width = 340});
    _prosperityBonus = put<Text>(plate, {.size = 20, .x = LEFT, .y = 40, .width = 340});
    _collect = put<UIPushButton>(
        plate, goldKey("collect", getLang("cityBattle_1010"), [] { the<CityWarManager>().reqCityTaxReq(); }));
    _collect->setPosition({width - KEYS, 72});
    _taxTime = put<Text>(
        plate, {.style = {18, COLOR_5}, .align = Align::Centre, .x = width - KEYS, .y = 24, .width = 2 * KEYS - LEFT});
}

// Until the cities are known the list is not reloaded, because its source needs them. The dividend
// and the tax do not depend on them and are shown regardless.
void CurOccupyPanel::refresh() {
    if (the<CityWarManager>().getMyTeamCityList()) _cities->reload(Keep::Place);
    showDividend();
    showTax();
}

void CurOccupyPanel::showDividend() {
    const auto& bonus = the<CityWarManager>().getOwnBonusInfo();
    // Without a reply there is nothing to show yet, and the table and both texts stay as they are.
    if (!bonus) return;
    _dividend->show(ownShare(*bonus));
    _officeBonus->setText(getLang("cityBattle_1014", bonus->rate1));
    _prosperityBonus->setText(getLang("cityBattle_1027", bonus->rate2));
}

/// When the next one can be collected is of interest only once this one is.
void CurOccupyPanel::showTax() {
    // The same flag that marks the city war as having something to collect decides the key's look:
    // it is grey while nothing waits.
    const bool waits = the<MainManager>().getModOpTips(GameDef::MOD_CITYWAR);
    setGray(_collect, !waits);
    // An empty value clears the line, so an hour from an earlier refresh does not stay beside a
    // key that can be used again.
    const auto next = waits ? std::nullopt : CityWarManager::nextTaxHour(serverTime());
    _taxTime->setText(next ? getLang("cityBattle_1072", *next) : "");
}

}  // namespace ovri
