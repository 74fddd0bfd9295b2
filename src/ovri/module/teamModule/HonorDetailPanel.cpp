/*
 * Stacks three titled sections and fills them when honour data comes: a stage that shows one
 * champion at a time, the player ranked first, and four figures. The constructor builds the nodes
 * and keeps references; updatePanel writes into them. The first player and the figures come from
 * the response passed in, but showChampion reads the data held by TeamManager, so that has to be
 * current before updatePanel runs. The flip buttons call showChampion too, and _rankIndex holds
 * the place on show between calls.
 */
#include "ovri/module/teamModule/HonorDetailPanel.h"

#include "ovri/manager/TeamManager.h"
#include "ovri/util/signedShortNumber.h"

namespace ovri {
namespace {

constexpr int CHAMPIONS = 3;
constexpr double INNER_WIDTH = Section::WIDTH - 2 * Section::PADDING;
constexpr double FIRST_HEIGHT = 88, TODAY_HEIGHT = 56;
constexpr double BESIDE_STAGE = 406;  // what the titles and the other two sections take of the height
constexpr double CAPTION_HEIGHT = 96, CROWNED_HEIGHT = 160;

}  // namespace

HonorDetailPanel::HonorDetailPanel(const Options& options) {
    setSize({options.width, options.height});
    const auto column = put<Column>(*this, {.gap = 4, .x = width() / 2, .fromTop = 4});
    const auto area = [&](const char* title, double tall) {
        return put<Node>(put<Section>(column, {.title = getLang(title)}), {.width = INNER_WIDTH, .height = tall});
    };
    putChampions(*area("team_1187", height() - BESIDE_STAGE));
    putFirst(*area("team_1188", FIRST_HEIGHT));

    const auto today = area("team_1189", TODAY_HEIGHT);
    // Fills a grid of two by two in this order: _gained and _net on the upper line, _lost and
    // _total on the lower.
    for (int cell = 0; Ref<Text> * figure : {&_gained, &_net, &_lost, &_total}) {
        *figure =
            put<Text>(today, {.size = 20, .x = cell % 2 * INNER_WIDTH / 2, .y = cell < 2 ? 45.0 : 11.0, .width = 280});
        ++cell;
    }
}

/// The emblem takes the room that a tall screen has to spare.
void HonorDetailPanel::putChampions(Node& stage) {
    const double middle = stage.width() / 2, room = stage.height() - CAPTION_HEIGHT;
    const Point centre{middle, CAPTION_HEIGHT + room / 2};
    const auto crowned = put<Node>(stage, {.x = centre.x, .y = centre.y});
    // Scales the group to the room above the caption, at most double: a stage of 294 leaves 198
    // and a scale of 198 / 160, about 1.24, while one of 494 leaves 398 and stops at 2.
    crowned->setScale(std::min(room / CROWNED_HEIGHT, 2.0));
    put<Picture>(crowned, {.file = "image/team/honorRays.png"});
    _emblem = put<LegionEmblem>(crowned, {.y = -18});
    _crown = put<Picture>(crowned, {.y = 46});
    // One pass per direction. The click reads _rankIndex when tapped, so it steps from the place
    // shown then.
    for (const int step : {-1, 1}) {
        (step < 0 ? _left : _right) =
            put<UIPushButton>(stage, {.name = step < 0 ? "left" : "right",
                                      .skin = "image/common/btn_flip.png",
                                      .flipX = step < 0,
                                      .x = middle + step * 250,
                                      .y = centre.y,
                                      .click = [this, step] { showChampion(_rankIndex + step); }});
    }
    const auto caption = put<ButtonRow>(stage, {.gap = 16, .x = middle, .y = 70});
    _place = put<Text>(caption, {.style = Text::GOLD, .size = 24});
    _champion = put<Text>(caption, {.style = Text::TITLE, .size = 24});
    put<Text>(stage,
              {.text = getLang("team_1192"), .style = Text::MUTED, .align = Align::Centre, .x = middle, .y = 36});
    _reward = put<Text>(stage, {.size = 20, .align = Align::Centre, .x = middle, .y = 10, .width = stage.width()});
}

void HonorDetailPanel::putFirst(Node& area) {
    constexpr double X = 44, Y = FIRST_HEIGHT / 2, LEFT = 110, WIDE = 400;
    put<Picture>(area, {.file = "image/common/install_headBg.png", .x = X, .y = Y});
    _nobody = put<Picture>(area, {.file = "image/cityBattle/noManBg.png", .x = X, .y = Y});
    _avatar = put<AvatarView>(area, {.x = X, .y = Y});
    _avatar->setVisible(false);
    _firstName = put<Text>(area, {.style = Text::NAME, .x = LEFT, .width = WIDE});
    _firstPower = put<Text>(area, {.x = LEFT, .y = Y - 2, .width = WIDE});
    _firstHonour = put<Text>(area, {.x = LEFT, .y = Y - 30, .width = WIDE});
}

void HonorDetailPanel::updatePanel(const CorpsHonorInfoRsp& honour) {
    showChampion(_rankIndex);
    updateFirstInfo(honour);
    updateDailyInfo(honour);
}

void HonorDetailPanel::showChampion(int place) {
    if (place < 1 || place > CHAMPIONS) return;
    _rankIndex = place;
    // The arrows and the crown depend on the place alone, so they are set before the check for
    // data; the rest waits until there is some.
    _left->setVisible(place > 1);
    _right->setVisible(place < CHAMPIONS);
    _crown->setPicture(join("image/team/teamHonorRank_", place, ".png"));
    const auto& team = the<TeamManager>();
    const auto& honour = team.getHonorInfo();
    if (!honour) return;

    // Places count from 1 and the list may be shorter than three: with two entries, place 3 gives
    // null and is drawn as vacant.
    const auto* champion = place <= std::ssize(honour->champions) ? &honour->champions[place - 1] : nullptr;
    _emblem->show(champion ? Emblem{champion->emblemId, champion->frameId, place} : Emblem{.honourPlace = place});
    _place->setText(getLang("team_1191", numToChineseNum(place)));
    _champion->setText(champion ? verbatim(champion->name) : getLang("team_1203"));
    if (auto* reward = team.getHonorJiangLiCfg(place)) _reward->setText(reward->desc);
}

void HonorDetailPanel::updateFirstInfo(const CorpsHonorInfoRsp& honour) {
    const RoleInfo& first = honour.rankFirstInfo;
    const bool taken = first.roleId != 0;
    _nobody->setVisible(!taken);
    _avatar->setVisible(taken);
    _avatar->show({.head = first.head});
    _firstName->setText(taken ? verbatim(first.name) : getLang("team_1202"));
    // A name stands at 44 + 28 = 72, above the power at 42 and the honour at 14; the text for
    // nobody stands alone in the middle at 44.
    _firstName->setY(FIRST_HEIGHT / 2 + (taken ? 28 : 0));
    _firstPower->setText(taken ? getLang("team_1194", shortNumber(static_cast<double>(first.power))) : "");
    _firstHonour->setText(taken ? getLang("team_1186", shortNumber(honour.rankFirstHonor)) : "");
}

void HonorDetailPanel::updateDailyInfo(const CorpsHonorInfoRsp& honour) {
    _gained->setText(getLang("team_1195", shortNumber(honour.honorGainToday)));
    // Casting the gain first makes the subtraction run in double, so 300 gained and 500 lost gives
    // -200 even if the fields are unsigned.
    _net->setText(
        getLang("team_1197", signedShortNumber(static_cast<double>(honour.honorGainToday) - honour.honorLoseToday)));
    _lost->setText(getLang("team_1196", shortNumber(honour.honorLoseToday)));
    _total->setText(getLang("team_1198", signedShortNumber(honour.honorTtl)));
}

}  // namespace ovri
