/*
 * Builds the activity page in strips and fills it from the team manager's welfare data. The
 * constructor makes widgets without numbers; refresh puts these in, and does nothing as long as
 * the data has not come. The legion's activity level is not taken from the reply but counted from
 * its liveness against the config's thresholds. The key in the footer has two uses, chosen by
 * anyWaits: it claims what waits, or it leads to the player's base.
 */
#include "ovri/module/teamModule/TeamWelfareTab1Panel.h"

#include "engine/hittest.h"
#include "ovri/data/WelfareTables.h"
#include "ovri/manager/Resources.h"
#include "ovri/manager/TeamManager.h"
#include "ovri/module/common/HelpButton.h"
#include "ovri/module/common/flipKeys.h"
#include "ovri/module/common/layout/Vista.h"

namespace ovri {
namespace {

using Amounts = std::array<UInt32, 5>;  // gems, iron, oil, copper, silicon

// The order must be that of BASE_RESOURCES, from which putAmounts makes the cells, because show
// gives amount i to cell i. The same holds for takenIn.
Amounts waitingIn(const CorpsWelfareInfoRsp& welfare) {
    return {welfare.canRec1, welfare.canRec2, welfare.canRec3, welfare.canRec4, welfare.canRec5};
}

Amounts takenIn(const CorpsWelfareInfoRsp& welfare) {
    return {welfare.hadRec1, welfare.hadRec2, welfare.hadRec3, welfare.hadRec4, welfare.hadRec5};
}

// False before the server has told. A single amount is enough: {0, 0, 7, 0, 0} differs from the
// five zeros of Amounts{} and so counts as waiting.
bool anyWaits() {
    const auto& welfare = the<TeamManager>().getWelfareData();
    return welfare && waitingIn(*welfare) != Amounts{};
}

std::vector<Ref<Price>> putAmounts(Node& parent, const char* label, double y) {
    constexpr double LABEL_WIDTH = 130;
    put<Text>(parent, {.text = getLang(label), .style = Text::GOLD, .size = 18, .x = 24, .y = y, .width = LABEL_WIDTH});
    std::vector<Ref<Price>> amounts;
    for (double x = 140; const Resource& resource : BASE_RESOURCES) {
        // exchange hands over the present x and moves it on by 98 for the next cell, so they stand
        // at 140, 238, 336 and so on.
        const auto amount =
            put<Price>(parent, {.itemId = resource.itemId, .warns = false, .x = std::exchange(x, x + 98), .y = y});
        amount->setAnchor(CENTER_LEFT);
        amounts.push_back(amount);
    }
    return amounts;
}

void show(const std::vector<Ref<Price>>& cells, const Amounts& amounts) {
    // The loop goes by the cells, so there must be no more of them than the five amounts.
    for (std::size_t i = 0; i < cells.size(); ++i) cells[i]->show(amounts[i]);
}

}  // namespace

TeamWelfareTab1Panel::TeamWelfareTab1Panel(Borrowed<Node> window) : TabPage(window) {
    _footer = body().footer({.buttons = {goldKey("take", getLang("team_getBtn"), [this] { onButton(); })}});
    // The strips come off the top of the body in the order of these calls, and the list of ways,
    // put last, gets the rest.
    putProgress(*body().top(92));
    putLevels(*body().top(150));
    putResources(*body().top(112));
    put<Text>(body().top(36), {.text = getLang("team_ActivityGetLabel"), .style = Text::NAME, .x = 24, .y = 18});
    _ways = put<ListOf<TeamWelfareCell, Int32>>(body(), {.name = "ways"});
    _ways->source = [] {
        std::vector<Int32> ways;
        for (const HuoYueDuHuoDeCfg& way : rows<HuoYueDuHuoDeCfg>()) ways.push_back(way.id);
        return ways;
    };
}

void TeamWelfareTab1Panel::putProgress(Node& strip) {
    put<Section>(strip, {.x = display::cx(), .fromTop = 4, .height = strip.height() - 8});
    _level = put<Text>(strip, {.style = Text::NAME, .align = Align::Centre, .x = display::cx(), .y = 64, .width = 440});
    _from = put<Text>(strip, {.style = Text::GOLD, .x = 24, .y = 28, .width = 70});
    _to = put<Text>(strip, {.style = Text::GOLD, .x = 500, .y = 28, .width = 70});
    _progress = put<Bar>(strip, {.labelSize = 16, .x = 294, .y = 28, .width = 390, .height = 24});
    put<HelpButton>(strip, {.help = "team_welfareTips", .boxWidth = 420, .x = 592, .y = strip.height() / 2});
}

void TeamWelfareTab1Panel::putLevels(Node& strip) {
    constexpr double TEXT_WIDTH = 470, TITLE_ROOM = 36;
    const Size room{Section::WIDTH, strip.height() - 6};
    const auto plate = put<Node>(strip, {.x = 5, .y = 3, .width = room.width, .height = room.height});
    put<Section>(plate, {.x = room.width / 2, .fromTop = 0, .height = room.height});
    _pageTitle = put<Text>(
        plate, {.style = Text::GOLD, .align = Align::Centre, .x = room.width / 2, .fromTop = 20, .width = TEXT_WIDTH});
    // In a plate 144 high the pages get 144 - 36 - 4 = 104, from 4 up to 108, which leaves the
    // upper 36 to the title.
    _pages = put<UINewPageView>(
        plate, {.name = "levels",
                .viewRect = Rect{(room.width - TEXT_WIDTH) / 2, 4, TEXT_WIDTH, room.height - TITLE_ROOM - 4},
                .totalPagesNum = static_cast<int>(rows<HuoYueDuCfg>().size())});
    _pages->setdelegate([this](int level) { return makePage(level); });
    // The title lies outside the pages and doesn't turn with them, so it has to be set both when a
    // touch turns the page and when the flip keys do.
    const auto showTitle = [this](int level) { _pageTitle->setText(getLang("team_LvTitle", level)); };
    _pages->onTouch([showTitle](const PageEvent& event) { showTitle(event.pageIdx); });
    putFlipKeys(plate, _pages, {.middle = room.centre(), .spread = room.width / 2 - 38, .turning = showTitle});
    _pages->reload();
}

Ref<Node> TeamWelfareTab1Panel::makePage(int level) {
    auto page = _pages->newItem();
    // A page's number is the id of its config row. A level without a row still gets a page, though
    // a blank one, and an empty second text adds no line break.
    if (const auto* gives = row<HuoYueDuCfg>(level)) {
        put<Text>(page, {.text = join(gives->miaoshu1, gives->miaoshu2.empty() ? "" : "\n", gives->miaoshu2),
                         .wrap = true,
                         .x = 0,
                         .fromTop = 4,
                         .width = page->width(),
                         .height = page->height() - 8});
    }
    return _pages->addItem(page, level).createPage(level);
}

void TeamWelfareTab1Panel::putResources(Node& strip) {
    put<Section>(strip, {.x = display::cx(), .fromTop = 2, .height = strip.height() - 6});
    _waiting = putAmounts(strip, "team_NowGetLabel", 78);
    _taken = putAmounts(strip, "team_TodayGetLabel", 36);
}

void TeamWelfareTab1Panel::refresh() {
    const auto& welfare = the<TeamManager>().getWelfareData();
    if (!welfare) return;
    updateProgress(welfare->liveness);
    show(_waiting, waitingIn(*welfare));
    show(_taken, takenIn(*welfare));
    UIPushButton& key = _footer->button("take");
    // The label follows the same test as onButton, so it names what a tap would do with the
    // present data.
    key.setButtonLabelString(getLang(anyWaits() ? "team_getBtn" : "team_setBtn"));
    if (!anyWaits()) letSettle(key);  // or the second tap of one who takes would lead away
    _ways->reload(Keep::Place);
    Vista::putUnder(*_ways, "legion");
}

void TeamWelfareTab1Panel::updateProgress(Int64 liveness) {
    const auto levels = rows<HuoYueDuCfg>();
    const int highest = static_cast<int>(levels.size());
    // Counts the thresholds that are reached, an equal value included: with steps at 100, 300 and
    // 600, a liveness of 300 gives level 2, and the bar below runs towards 600.
    const int level = static_cast<int>(
        std::ranges::count_if(levels, [&](const HuoYueDuCfg& step) { return step.huoyuedu <= liveness; }));
    // Stops at the highest level: of three levels, level 3 gives min(4, 3) = 3, so both ends read
    // "Lv.3" and the bar keeps the last threshold as its goal.
    const int next = std::min(level + 1, highest);
    _level->setText(getLang("team_ActivityLv", level));
    _from->setText(join("Lv.", level));
    _to->setText(join("Lv.", next));
    if (const auto* goal = row<HuoYueDuCfg>(next)) _progress->show(liveness, goal->huoyuedu);
    // _ownLevel starts at 0, so the first data of a legion at level 2 turns to page 2, while at
    // level 0 no page is turned.
    if (std::exchange(_ownLevel, level) != level) _pages->gotoPage(level);  // else the player may be reading another
}

/// With nothing to take it leads to where members gather.
void TeamWelfareTab1Panel::onButton() {
    // Tested again at the tap, so the key acts on the data of that moment and not on what refresh
    // saw.
    if (anyWaits()) return the<TeamManager>().reqCorpsWelfareReceiveReq(TeamManager::ACTIVITY_WELFARE);
    showOwnBase();
}

}  // namespace ovri
