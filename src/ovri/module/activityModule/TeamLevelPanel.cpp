/*
 * Shows the prizes of a ranking contest, one row for each band of places in Act_12008Cfg, with the
 * leader's rewards and the members' on separate lines. The panel is put together once in the
 * constructor: banner, periods, note and foot come first, then the list in the body. The foot
 * shows the player's own place and leads to the ranking of the legions.
 */
#include "ovri/module/activityModule/TeamLevelPanel.h"

#include "ovri/data/ActivityRewardTables.h"
#include "ovri/module/activityModule/TeamRankAlert.h"
#include "ovri/module/common/view/RewardRow.h"
#include "ovri/module/language.h"
#include "widgets/ListOf.h"

namespace ovri {
namespace {

constexpr double ROW_HEIGHT = 152, LABEL_X = 20, NAME_X = 150, REWARDS_X = 200, ICON_SIZE = 62;

/// Places, and what they win for the leader and for each member.
class TeamRankGiftCell : public ListRow {
public:
    TeamRankGiftCell()
        : ListRow({.well = false, .width = ActivityPanel::WIDTH, .height = ROW_HEIGHT}),
          _places(put<Text>(*this, {.style = Text::GOLD, .x = LABEL_X, .y = ROW_HEIGHT / 2, .width = 120})),
          _leader(putLine("团长", 0.74)),
          _member(putLine("团员", 0.26)) {}

    // The texts and reward lines exist since the constructor; only their contents change here. A
    // band needs both ends of rangrade, the first place and the last.
    void show(const Act_12008Cfg& band) {
        _places->setText(RankBand{band.rangrade[0], band.rangrade[1]}.label());
        _leader->show(band.zreward);
        _member->show(band.yreward);
    }

private:
    Ref<RewardRow> putLine(const char* who, double height) {
        // The height is a share of the row, so the two lines keep their proportions if ROW_HEIGHT
        // changes: 0.74 of 152 is about 112, and 0.26 about 40.
        const double y = ROW_HEIGHT * height;
        put<Text>(*this, {.text = who, .style = Text::NAME, .x = NAME_X, .y = y});
        return put<RewardRow>(*this, {.size = ICON_SIZE, .x = REWARDS_X, .y = y, .width = width() - REWARDS_X - 40});
    }

    Ref<Text> _places;
    Ref<RewardRow> _leader, _member;
};

}  // namespace

TeamLevelPanel::TeamLevelPanel(Borrowed<Node> window, const ActState& activity) : ContestPanel(window, activity) {
    putBanner({.file = "image/activity/teamLevelGift.jpg", .help = "activity_1021"});
    putPeriods("activity_1018", activity.time2);
    putNote(getLang("activity_1019"));
    putFoot(OwnPlace::Shown, showTeamRank);

    const auto list = put<ListOf<TeamRankGiftCell, Act_12008Cfg>>(body());
    // The source has to be set before the reload below, which fills the list from it.
    list->source = [] {
        const auto bands = rows<Act_12008Cfg>();
        return std::vector(bands.begin(), bands.end());
    };
    list->reload();
}

ACTIVITY_PANEL(TeamLevelPanel)

}  // namespace ovri
