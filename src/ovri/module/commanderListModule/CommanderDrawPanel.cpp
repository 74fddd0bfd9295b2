#include "ovri/module/commanderListModule/CommanderDrawPanel.h"

#include "ovri/core/requestOnce.h"
#include "ovri/data/GeneralTables.h"
#include "ovri/manager/CommanderListManager.h"
#include "ovri/manager/LoginManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/alert.h"
#include "ovri/module/common/layout/Vista.h"
#include "ovri/util/TimeFormat.h"

namespace ovri {
namespace {

constexpr int POOL_ROWS = 2, POOL_COLUMNS = 4, FIRST_CRIT_COUNT = 10;
constexpr double NARROW_BOX = 250, WIDE_BOX = 374;
constexpr const char* TIMER = "junguanDraw_update";

const GeneralDrawPrizesRsp& record() {
    return the<CommanderListManager>().getJunguanDrawInfo();
}

}  // namespace

CommanderDrawPanel::CommanderDrawPanel(Borrowed<Node> window) : TabPage(window) {
    const auto page = put<Column>(body(), {.gap = 6, .x = 320, .fromTop = 4});
    putPool(*page);
    const auto boxes = put<ButtonRow>(page, {.gap = 6});
    _gemCrit = putBox(*boxes, getLang("commanderList_gemDraw"), "image/commanderList/draw_gems.png", {DrawType::Gems});
    _goldCrit = putBox(*boxes, getLang("commanderList_goldDraw"), "image/commanderList/draw_gold.png",
                       {DrawType::Gold, DrawType::FiveGold});
    updateCountdown();  // for the page's full height
    Vista::putAbove(*page, "academy");
}

void CommanderDrawPanel::putPool(Column& page) {
    const auto pool = put<Section>(page, {.title = getLang("commanderList_pool"), .gap = 16});
    for (int line = 0; line < POOL_ROWS; ++line) {
        const auto shelf = put<ButtonRow>(pool, {.width = pool->innerWidth()});
        for (int place = 0; place < POOL_COLUMNS; ++place) _pool.push_back(put<ItemCell>(shelf, {}));
    }
    _countdown = put<Text>(pool, {.align = Align::Centre});
    put<UIPushButton>(pool, blueKey("reset", getLang("commanderList_1058"), [this] { onResetClick(); }));
}

Ref<Text> CommanderDrawPanel::putBox(Node& parent, const String& title, const String& picture,
                                     std::initializer_list<DrawType> types) {
    const auto box = put<Section>(parent, {.title = title, .width = types.size() > 1 ? WIDE_BOX : NARROW_BOX});
    put<Picture>(box, {.file = picture});
    const auto keys = put<ButtonRow>(box, {.width = box->innerWidth()});
    for (const DrawType type : types) {
        const DrawPrice price = drawPrice(type, 0);
        const auto place = put<Node>(keys, {.width = 150, .height = 92});
        auto key = (type == DrawType::FiveGold ? goldKey : blueKey)(
            join("draw", static_cast<int>(type)), drawLabel(type), [this, type] { onDrawClick(type); });
        key.x = place->width() / 2;
        key.y = 28;
        offer(type) = {put<Price>(place, {.itemId = price.currency, .amount = price.amount, .x = key.x, .y = 76}),
                       put<UIPushButton>(place, key)};
    }
    return put<Text>(box, {.text = getLang("commanderList_1059", FIRST_CRIT_COUNT), .align = Align::Centre});
}

void CommanderDrawPanel::registerAll() {
    addEvent<GeneralDrawPrizesRsp>([this](GeneralDrawPrizesRsp&) { updatePanel(); });
    addEvent<GeneralDrawResetRsp>([this](GeneralDrawResetRsp&) { updateItems(); });
    addEvent<GeneralDrawRsp>([this](GeneralDrawRsp& result) {
        updateNum();
        showAwardPanel(result);
    });
}

void CommanderDrawPanel::refresh() {
    updatePanel();
    updateCountdown();
    every(TIMER, 1, [this] { isPageShow() ? updateCountdown() : cancel(TIMER); });
}

void CommanderDrawPanel::updatePanel() {
    if (!the<CommanderListManager>().isDrawKnown()) return;
    updateNum();
    updateItems();
}

void CommanderDrawPanel::updateNum() {
    const bool isFree = the<CommanderListManager>().getJunguanDrawHasFree();
    offer(DrawType::Gems).price->show(drawPrice(DrawType::Gems, record().baoshiDrawTimes).amount);
    offer(DrawType::Gold).price->setVisible(!isFree);
    offer(DrawType::Gold)
        .button->setButtonLabelString(isFree ? getLang("main_newTips_free") : drawLabel(DrawType::Gold));
    _gemCrit->setText(getLang("commanderList_1059", record().baoshiCrit));
    _goldCrit->setText(getLang("commanderList_1059", record().jinbiCrit));
}

void CommanderDrawPanel::updateItems() {
    const std::vector<Int32>& ids = record().prizeIdList;
    for (std::size_t place = 0; place < _pool.size(); ++place) {
        _pool[place]->clear();
        const auto* prize = place < ids.size() ? row<JunguanCJCfg>(ids[place]) : nullptr;
        if (prize) _pool[place]->setItemDatas(prize->item_id, prize->num);
    }
}

void CommanderDrawPanel::updateCountdown() {
    _countdown->setText(coloured(formatTime(getZeroLeftTime(serverTime())), Text::GOLD.colour) +
                        getLang("commanderList_1060"));
}

void CommanderDrawPanel::showAwardPanel(const GeneralDrawRsp& result) {
    if (result.drawType < 1 || result.drawType > std::ssize(_offers)) return;
    if (!_resultBox || _resultBox->isDisposed()) {
        _resultBox = showPopup("CommanderListMod", {.title = getLang("activity_1043"), .dim = OPAQUE});
        _result = put<CommanderDrawAwardAlert>(_resultBox->column(),
                                               {.width = Popup::INNER_WIDTH,
                                                .again = bind([this](DrawType type) { askAndDraw(type); }),
                                                .done = bind([this] { _resultBox->close(); })});
    }
    _result->show(static_cast<DrawType>(result.drawType), result.prizes);
}

void CommanderDrawPanel::onDrawClick(DrawType type) {
    if (type == DrawType::Gold && the<CommanderListManager>().getJunguanDrawHasFree()) return draw(type);
    askAndDraw(type);
}

void CommanderDrawPanel::askAndDraw(DrawType type) {
    if (type == DrawType::Gems) return draw(type);
    const bool isFive = type == DrawType::FiveGold;
    showAlert({.type = isFive ? "CommanderDrawPanel._jbDrawFiveBtn" : "CommanderDrawPanel._jbDrawOneBtn",
               .text = getLang(isFive ? "commanderList_1064" : "commanderList_1063", drawPrice(type, 0).amount),
               .today = true},
              Callback(bind([this, type] { draw(type); })));
}

void CommanderDrawPanel::draw(DrawType type) {
    requestOnce<GeneralDrawRsp>(GeneralDrawReq{.drawType = static_cast<Int64>(type)});
}

void CommanderDrawPanel::onResetClick() {
    if (mustWaitFor<GeneralDrawResetReq>()) return;
    const auto price = poolResetPrice(record().resetTimes, the<RoleManager>().getVipLevel());
    if (!price) return showKey("commanderList_1062");
    showAlert({.type = "CommanderDrawPanel._updateBtn", .text = getLang("commanderList_1061", *price), .today = true},
              [] { requestOnce<GeneralDrawResetRsp>(GeneralDrawResetReq{}); });
}

}  // namespace ovri
