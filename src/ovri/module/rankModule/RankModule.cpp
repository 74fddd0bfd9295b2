/*
 * Builds the ranking window: a tab for each entry of RANK_TYPES and, beside them, one RankPanel
 * for the chosen type. doLoad picks the first type, and toSelect puts a new panel in place of the
 * old one at each change. The rows themselves live in RankManager, which is cleared when the
 * window unloads or the player's team changes.
 */
#include "ovri/module/rankModule/RankModule.h"

#include "ovri/event/EventName.h"
#include "ovri/module/TabData.h"
#include "ovri/module/common/Decor.h"
#include "widgets/onTap.h"

namespace ovri {
namespace {

constexpr double RIM = 5, GAP = 4;
constexpr Size TAB{116, 100};
constexpr Colour ON_PAPER = rgb(0x323131);

}  // namespace

void RankModule::registerAll() {
    addEvent<RankInfoRsp>([this](RankInfoRsp& reply) {
        // A reply for a ranking that has been left in the meantime is not drawn, since its panel
        // is gone.
        if (RankType(reply.type) == _panel->type()) _panel->refresh();
    });
    // The rankings of legions name the player's own.
    addEvent(EventName::TEAM_CHANGE, [this] {
        // Clearing comes first, because refresh sends a request only when the manager has no
        // record of the player.
        the<RankManager>().clearAll();
        _panel->refresh();
    });
}

void RankModule::initUI() {
    setTitle(getLang("rank_title"));
    for (const RankType type : RANK_TYPES) putTab(type);
}

void RankModule::putTab(RankType type) {
    const auto above = static_cast<double>(_tabs.size());
    const auto tab = put<Node>(body(), {.x = RIM,
                                        .y = body().height() - RIM - TAB.height - above * (TAB.height + GAP),
                                        .width = TAB.width,
                                        .height = TAB.height});
    tab->setName(join("tab", _tabs.size() + 1));
    putPlate(tab, TAB);
    _tabs[type] = {putPlate(tab, TAB, "image/common/touchChat.png"),
                   put<Text>(tab, {.text = getLang(join("rank_", static_cast<int>(type))),
                                   .size = 22,
                                   .align = Align::Centre,
                                   .x = TAB.width / 2,
                                   .y = TAB.height / 2,
                                   .width = TAB.width - 12})};
    onTap(tab, [this, type] {
        // A tap on the open tab does nothing, so its panel and the place in its list are kept.
        if (type != _panel->type()) toSelect(type);
    });
}

void RankModule::doLoad(const LoadData& data) {
    const auto* wanted = data.as<TabData>();
    // Without a TabData index 1 is asked for, and an index that has no ranking falls back to
    // Power.
    toSelect(RankManager::getTypeByIndex(wanted ? wanted->index : 1).value_or(RankType::Power));
}

void RankModule::doUnLoad(const LoadData&, Unload) {
    the<RankManager>().clearAll();
}

void RankModule::toSelect(RankType type) {
    for (const auto& [each, tab] : _tabs) {
        tab.chosen->setVisible(each == type);
        // The label's own text is set again just to give it the new colour.
        tab.label->setText(tab.label->text(), each == type ? ON_PAPER : Text::NAME.colour);
    }
    if (_panel) _panel->dispose();
    const double left = RIM + TAB.width + GAP;
    _panel = put<RankPanel>(
        body(),
        {.type = type, .x = left, .y = RIM, .width = body().width() - left - RIM, .height = body().height() - 2 * RIM});
    _panel->refresh();
}

SCREEN(RankModule)

}  // namespace ovri
