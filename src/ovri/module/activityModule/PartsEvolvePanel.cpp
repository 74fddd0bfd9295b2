/*
 * Shows two boosts that lead to the equipment screen, and below them one good on sale. Everything
 * is built in the constructor from a single table row; without that row the column stays empty.
 * Updates then only rewrite the name line with what is left and open or gray the buy button.
 */
#include "ovri/module/activityModule/PartsEvolvePanel.h"

#include "ovri/data/ActivityRewardTables.h"
#include "ovri/data/ItemTables.h"
#include "ovri/manager/ActivityManager.h"
#include "ovri/module/activityModule/Briefing.h"
#include "ovri/module/activityModule/SalePrice.h"
#include "ovri/module/alert.h"
#include "ovri/module/common/view/ItemCell.h"
#include "ovri/module/language.h"
#include "ovri/module/screens.h"

namespace ovri {
namespace {

constexpr double SALE_HEIGHT = 84, TEXT_X = 96;

// The texts of the boosts and the sale share row 1. It is looked up anew at each use, so every
// caller has to allow for null.
const Act_12019Cfg* saleRow() {
    return row<Act_12019Cfg>(1);
}

String nameOf(const Act_12019Cfg& sale) {
    const auto* item = row<DaoJbiaoCfg>(sale.iconid);
    return item ? item->name : "";
}

// `title` and `key` are language keys; `key` also serves as the name of the button.
void putBoost(Column& column, const char* title, const String& icon, const String& text, const char* key) {
    put<ListRow>(column, {.icon = icon,
                          .title = getLang(title),
                          .detail = text,
                          .button = blueKey(key, getLang(key), [] { open("EquipMod"); }),
                          .width = ActivityPanel::WIDTH});
}

}  // namespace

PartsEvolvePanel::PartsEvolvePanel(Borrowed<Node> window, const ActState& activity) : ActivityPanel(window, activity) {
    putBanner({.file = "image/activity/peiJianJinHua.jpg", .help = "pjjhtips"});
    putNote(getLang("activity_1032", periodOf(activity.time1, activity.time2)));
    put<Briefing>(body().top(Briefing::HEIGHT), {.help = "pjjhdesc"});
    Column& column = putColumn();
    if (const Act_12019Cfg* sale = saleRow()) {
        putBoost(column, "activity_1084", sale->hsicon, sale->hsdesc, "activity_1086");
        putBoost(column, "activity_1085", sale->gzicon, sale->gzdesc, "activity_1087");
        putSale(column, *sale);
    }
}

void PartsEvolvePanel::putSale(Column& column, const Act_12019Cfg& sale) {
    const auto section =
        put<Section>(column, {.title = getLang("activity_1088", sale.purnum), .gap = 12, .width = WIDTH});
    const double width = section->innerWidth();
    const auto line = put<Node>(section, {.width = width, .height = SALE_HEIGHT});
    const auto* item = row<DaoJbiaoCfg>(sale.iconid);
    put<ItemCell>(line, {.item = {sale.iconid}, .isNum = false, .x = 42, .y = SALE_HEIGHT / 2});
    // Stays without text until updatePanel() knows how many were bought.
    _left = put<Text>(line, {.style = Text::NAME, .x = TEXT_X, .y = SALE_HEIGHT - 14, .width = width - TEXT_X});
    put<Text>(line, {.text = item ? item->descStr : "",
                     .wrap = true,
                     .x = TEXT_X,
                     .y = SALE_HEIGHT - 32,
                     .width = width - TEXT_X,
                     .height = 50});
    const auto foot = put<ButtonRow>(section, {.gap = 16});
    put<Text>(foot, {.text = getLang("activity_1089"), .style = Text::MUTED});
    put<SalePrice>(foot, {.price = sale.price, .paid = sale.paid()});
    _buy = put<UIPushButton>(foot, goldKey("buy", getLang("common_10011"), [this] { onClickOnece(); }));
    // Gray until the first step arrives with the bought count.
    _buy->setGray(true);
}

// The name and price in the question come from the table row, so without one there is nothing to
// ask. The handler takes the id by value and does not need the panel when the player confirms.
void PartsEvolvePanel::onClickOnece() const {
    const Act_12019Cfg* sale = saleRow();
    if (!sale) return;
    showAlert({.type = "PartsEvolvePanel:onClickOnece",
               .text = getLang("activity_1095", sale->paid(), nameOf(*sale)),
               .today = true},
              [id = id()] { the<ActivityManager>().reqActRewardDrawReq(id); });
}

void PartsEvolvePanel::updatePanel() {
    const std::vector<ActDetail> bought = steps();
    const Act_12019Cfg* sale = saleRow();
    // A missing row also means that putSale() never ran and that _left and _buy were never set, so
    // this return must come before they are used.
    if (bought.empty() || !sale) return;
    // With purnum 5 and 3 bought, 2 are left; with 6 bought the result is held at 0, which grays
    // the button.
    const Int64 left = std::max<Int64>(sale->purnum - bought.front().value, 0);
    _left->setText(getLang("activity_1090", nameOf(*sale), left, sale->purnum));
    _buy->setGray(left == 0);
}

ACTIVITY_PANEL(PartsEvolvePanel)

}  // namespace ovri
