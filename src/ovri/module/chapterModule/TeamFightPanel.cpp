/*
 * Puts a single, permanently open banner above a view of the legion's grounds. The banner borrows
 * the campaign's look but reads no chapter, and its tap leads to the sign-up.
 */
#include "ovri/module/chapterModule/TeamFightPanel.h"

#include "ovri/module/chapterModule/CampaignCell.h"
#include "ovri/module/common/layout/Body.h"
#include "ovri/module/common/layout/Vista.h"
#include "ovri/module/language.h"

namespace ovri {
namespace {

class TeamFightCell : public CampaignCell {
public:
    TeamFightCell() {
        // Always open and without a waiting reward, so the lock and the box both stay hidden.
        showBanner(6, true);
        _title->setString(getLang("teamBattle_1001"));
        put<Text>(_details, {.text = getLang("teamBattle_1079"),
                             .style = {18, COLOR_6},
                             .align = Align::Right,
                             .x = BANNER.width - MARGIN,
                             .y = BAND_MIDDLE,
                             .width = 460});
    }

private:
    void onClickedCallback() override { open("TeamSignUpMod"); }
};

}  // namespace

TeamFightPanel::TeamFightPanel(Borrowed<Node> window) : TabPage(window) {
    const auto strip = body().top(TeamFightCell::SIZE.height);
    // No list holds this cell, so it is made, centred and added by hand in a strip of its own
    // height.
    const auto cell = make<TeamFightCell>();
    cell->setPosition(strip->size().centre());
    strip->add(cell);
    put<Vista>(body(), {.place = "legion", .width = body().width(), .height = body().height()});
}

}  // namespace ovri
