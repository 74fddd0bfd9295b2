#include "ovri/module/activityModule/draw/PartsExplorePanel.h"

#include "ovri/data/DrawTables.h"
#include "ovri/data/column.h"
#include "ovri/manager/ActivityManager.h"
#include "ovri/module/activityModule/Briefing.h"
#include "ovri/module/activityModule/draw/DailyDrawRankData.h"
#include "ovri/module/common/Badge.h"
#include "ovri/module/common/itemTitle.h"
#include "ovri/module/common/view/ItemCell.h"
#include "ovri/module/language.h"
#include "ovri/module/screens.h"
#include "ovri/util/TimeFormat.h"

namespace ovri {
namespace {

constexpr int COLUMNS = 4;
constexpr double KEYS_HEIGHT = 104;
constexpr double TALLEST_LINE = 160;
constexpr const char* QUESTION = "activity_1083";

/// What exploring that group may find.
void showGroup(Int64 groupId) {
    const auto* group = row<Act_12018Cfg>(groupId);
    if (!group) return;
    Column& column =
        showPopup("ActivityMod", {.title = getLang("activity_1081"), .outside = Outside::Closes})->column();
    const auto& [least, most] = group->wuzi_1;
    for (const auto& [itemId, amount, weight] : group->iconshow_1) {
        const auto found = put<ListRow>(column, {.title = join(itemTitle(itemId), " * ", amount),
                                                 .detail = getLang("activity_1082", least, most),
                                                 .width = Popup::INNER_WIDTH});
        found->setTitle(join(itemTitle(itemId), " * ", amount), itemColour(itemId));
        found->putIcon<ItemCell>({.item = {itemId, amount}});
    }
}

}  // namespace

PartsExplorePanel::PartsExplorePanel(Borrowed<Node> window, const ActState& activity) : DrawPanel(window, activity) {
    putBanner({.file = "image/activity/partsExploreBg.jpg", .help = "pjtstips"});
    put<Briefing>(body().top(Briefing::HEIGHT), {.help = "pjtsdesc"});
    putNote(getLang("activity_1068", periodOf(activity.time1, activity.time2 - MINUTE),
                    periodOf(activity.time2, activity.time3)));
    putKeys();
    putBoard();
}

void PartsExplorePanel::putKeys() {
    const auto keys =
        put<ButtonRow>(body().bottom(KEYS_HEIGHT), {.x = body().width() / 2, .y = KEYS_HEIGHT / 2, .width = WIDTH});
    _one = putOffer(keys, blueKey("one", getLang("activity_1033"),
                                  [this] { askAndDraw({.type = "PartsExplorePanel:onClickOnece", .key = QUESTION}); }));
    _ten = putOffer(keys, goldKey("ten", getLang("activity_1034"), [this] {
                        askAndDraw({.type = "PartsExplorePanel:onClickTen", .draws = TEN, .key = QUESTION});
                    }));
    const Offer rank = putOffer(keys, blueKey("rank", getLang("rank_title"),
                                              [this] { open("DailyDrawRankMod", DailyDrawRankData{.actId = id()}); }));
    _rankBadge = putBadge(rank.key);
}

void PartsExplorePanel::putBoard() {
    const auto groups = rows<Act_12018Cfg>();
    const int lines = (static_cast<int>(groups.size()) + COLUMNS - 1) / COLUMNS;
    Node& stage = putStage(lines * TALLEST_LINE);
    const double pitch = std::min(stage.height() / std::max(lines, 1), TALLEST_LINE);
    for (int place = 0; place < std::ssize(groups); ++place) {
        const int line = place / COLUMNS, column = place % COLUMNS;
        _board.push_back(put<ItemCell>(stage, {.isNum = false,
                                               .x = (column + 0.5) * stage.width() / COLUMNS,
                                               .y = stage.height() / 2 + ((lines - 1) / 2.0 - line) * pitch,
                                               .click = [id = groups[place].id] { showGroup(id); }}));
        _board.back()->setName(join("group", groups[place].id));
    }
}

void PartsExplorePanel::updatePanel() {
    if (!details()) return;
    const bool isFree = freeDraws() > 0;
    _one.show(isFree ? std::nullopt : priceOf(ONE), getLang(isFree ? "activity_1091" : "activity_1092"));
    _ten.show(priceOf(TEN), getLang("activity_1034"));

    const auto steps = this->steps();
    _rankBadge->updateNum(!steps.empty() && steps.front().status == ActivityManager::STEP_READY);

    for (std::size_t group = 0; group < _board.size(); ++group) {
        const double icon = column(&rows<Act_12018Cfg>()[group], join("iconid_", details()->param1));
        _board[group]->setItemDatas(static_cast<Int64>(icon));
    }
}

ACTIVITY_PANEL(PartsExplorePanel)

}  // namespace ovri
