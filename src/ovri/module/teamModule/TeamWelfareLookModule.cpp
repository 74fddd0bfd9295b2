/*
 * Opens a popup that lists the levels of the welfare house with their rewards and scrolls to the
 * legion's own. The cells compare their level with ownLevel to mark the present one, and doLoad
 * takes the same number for the scroll.
 */
#include "ovri/module/teamModule/TeamWelfareLookModule.h"

#include "ovri/data/WelfareTables.h"
#include "ovri/manager/TeamManager.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/common/view/NamedRewards.h"

namespace ovri {
namespace {

/// Of the legion's welfare house; 0 before the server has told.
int ownLevel() {
    const auto& welfare = the<TeamManager>().getWelfareData();
    return welfare ? welfare->level : 0;
}

class TeamWelfareLookCell : public Node {
public:
    static constexpr double HEIGHT = 181, GAP = 4;

    TeamWelfareLookCell() {
        setSize({Popup::INNER_WIDTH, HEIGHT});
        const auto plate =
            put<Section>(*this, {.title = " ", .x = width() / 2, .fromTop = 0, .width = width(), .height = HEIGHT});
        _title = plate;
    }

    void show(const FuLiYuanCfg& level) {
        _title->setTitle(getLang("team_fuliyuanTitle", level.lv) +
                         (level.lv == ownLevel() ? coloured(getLang("team_fuliyuanNow"), COLOR_2) : ""));
        // A cell can be shown again for another level, and the old rewards would otherwise stay
        // under the new ones.
        if (_items) _items->dispose();
        _items = put<NamedRewards>(*this, {.rewards = level.items(), .pitch = 130, .y = 8, .width = width()});
    }

private:
    Ref<Section> _title;
    Ref<Node> _items;
};

}  // namespace

void TeamWelfareLookModule::doLoad(const LoadData& /*data*/) {
    Column& column = popup({.title = getLang("team_WelfareLookBtn")}).column();
    constexpr double DIALOG_FRAME = 300, LEVEL = TeamWelfareLookCell::HEIGHT + TeamWelfareLookCell::GAP;
    // With a display height of 1136, for example, 836 is left, which is about 4.5 levels of 185
    // each; rounded down, the room becomes 4 * 185 = 740.
    const double room =
        std::floor((display::height() - DIALOG_FRAME) / LEVEL) * LEVEL;  // only whole levels are in sight
    const auto list = put<ListOf<TeamWelfareLookCell, FuLiYuanCfg>>(
        column, {.name = "levels", .width = column.width(), .height = room});
    list->source = [] {
        const auto levels = rows<FuLiYuanCfg>();
        return std::vector(levels.begin(), levels.end());
    };
    list->reload();
    // At level 1, or before the server has told, there is nothing to scroll to.
    if (ownLevel() <= 1) return;
    // With a room of 740, level 5 gives 740 + 4 * 185 = 1480.
    list->scrollTo({0, room + (ownLevel() - 1) * LEVEL});
    list->reload(Keep::Place);  // which holds the place to the list's length
}

SCREEN(TeamWelfareLookModule)

}  // namespace ovri
