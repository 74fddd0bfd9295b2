/*
 * Lays out a tab with the commander's summary at the top, three cards along the bottom and a
 * portrait with the troop count. The constructor builds all of it but leaves the figure without a
 * picture and the count without a number. refresh fills those two from the role manager and has
 * the summary and the cards read their own data. The celebration stands apart: playTroopsEffect
 * makes it on request and keeps it, so that the next call can replace it.
 */
#include "ovri/module/commanderModule/panel/DetailsPanel.h"

#include "ovri/manager/RoleManager.h"
#include "ovri/module/commanderModule/view/CommanderCell.h"
#include "ovri/module/commanderModule/view/CommanderInfoView.h"
#include "ovri/module/commanderModule/view/ProsperityLevelCell.h"
#include "ovri/module/commanderModule/view/TroopsCell.h"
#include "ovri/module/common/Celebration.h"
#include "ovri/module/common/DigitRow.h"
#include "ovri/module/common/layout/kit.h"

namespace ovri {
namespace {

// A card is 206 wide (DetailsCell::WIDTH), so a pitch of 210 leaves a gap of 4 between neighbours.
// A wider card needs a wider pitch.
constexpr double CELL_PITCH = 210, MARGIN = 6;
constexpr double FIGURE_X = 440, FIGURE_HEIGHT = 560, WOMAN_SHIFT = -27, BAND_HEIGHT = 56;
constexpr int MALE = 1;

}  // namespace

DetailsPanel::DetailsPanel(Borrowed<Node> container) : TabPage(container) {
    _info = put<CommanderInfoView>(body().top(CommanderInfoView::HEIGHT + MARGIN), {.x = 5, .y = MARGIN / 2});

    const auto cells = body().bottom(DetailsCell::HEIGHT + 2 * MARGIN);
    _rank = put<TroopsCell>(cells, {.x = display::cx() - CELL_PITCH, .y = MARGIN, .anchor = BOTTOM_CENTER});
    _prosperity = put<ProsperityLevelCell>(cells, {.x = display::cx(), .y = MARGIN, .anchor = BOTTOM_CENTER});
    _command = put<CommanderCell>(cells, {.x = display::cx() + CELL_PITCH, .y = MARGIN, .anchor = BOTTOM_CENTER});
    putPortrait();
}

void DetailsPanel::putPortrait() {
    const double height = body().height();
    const auto stage = put<Node>(body());
    stage->setClip(Rect{5, 0, body().width() - 10, height});
    put<Picture>(stage, {.file = "image/player/commanderBg.jpg", .anchor = BOTTOM_LEFT});
    // No file is given, as refresh picks the man or the woman. The scale follows the height up to
    // a limit: a body 566 high gives (566 - 6) / 560 = 1, and from 622 on it stays at 1.1.
    _figure = put<Picture>(stage, {.scale = std::min((height - MARGIN) / FIGURE_HEIGHT, 1.1), .anchor = BOTTOM_CENTER});

    put<Picture>(stage, {.file = "image/player/troopsBand.png", .anchor = BOTTOM_LEFT});
    const auto line = put<ButtonRow>(stage, {.gap = 10, .x = display::cx(), .y = BAND_HEIGHT / 2});
    put<Picture>(line, {.file = "image/common/img_daibingshu.png"});
    put<Text>(line, {.text = getLang("commander_troops_text"), .style = Text::TITLE});
    _troops = put<DigitRow>(line, {.type = NumType::Power, .height = 30});
}

void DetailsPanel::refresh() {
    _info->updateDatas();
    _rank->updateDatas();
    _prosperity->updateDatas();
    _command->updateDatas();

    const auto& role = the<RoleManager>();
    _troops->setNumber(role.record().daiBing);
    const auto* head = row<TouXiangCfg>(role.getNewHeadId());
    // A head without a table row counts as a man's, so there is a figure in any case.
    const bool isMan = !head || head->sex == MALE;
    _figure->setPicture(isMan ? "image/player/manImg.png" : "image/player/girlImg.png");
    // The position must change along with the picture: the man stands at 440, the woman at 440 -
    // 27 = 413.
    _figure->setX(FIGURE_X + (isMan ? 0 : WOMAN_SHIFT));
}

void DetailsPanel::playTroopsEffect() {
    // Without this, a second call would put a new celebration over the one before.
    if (_celebration) _celebration->dispose();
    _celebration = put<Celebration>(_root, {.leftWords = "image/common/captainUpComplete_1.png",
                                            .rightWords = "image/common/captainUpComplete_2.png",
                                            .x = display::cx(),
                                            .y = display::cy(),
                                            .z = 10});
}

UIPushButton& DetailsPanel::getUpgradeCommanderBtn() const {
    return _command->button();
}

}  // namespace ovri
