/*
 * Puts together one side's header: the banner with head, name, level and initiative at once, the
 * generals and the carrier's skills on a hidden node of their own. showJiangLing() reveals that
 * node as a whole. Most places come from pairs indexed by side, so one code serves both headers.
 * The cells and skill items are kept in lists for the lights that are switched later.
 */
#include "ovri/module/fightModule/FightPlayerView.h"

#include <ranges>

#include "ovri/manager/RoleManager.h"
#include "ovri/module/common/view/ShipSkillItem.h"
#include "ovri/module/fightModule/FightJiangLingCell.h"
#include "ovri/module/language.h"
#include "ovri/util/NodeUtil.h"
#include "widgets/display.h"

namespace ovri {
namespace {

constexpr BySide<const char*> BANNER{"fight/fightStart/my_bg.png", "fight/fightStart/enemy_bg.png"};
constexpr BySide<double> HEAD_X{-127, 130}, NAME_X{-42, 42}, INITIATIVE_X{-90, 90}, FIRST_GENERAL_X{50, -160};
constexpr double NAME_WIDTH = 92, INITIATIVE_WIDTH = 134;

constexpr int GENERALS_A_ROW = 3;
constexpr Point GENERAL_PITCH{54, -50};

// The skills run from the banner towards the middle of the screen.
constexpr BySide<Point> FIRST_SKILL{{-130, 85}, {130, -85}}, SKILL_PITCH{{0, 55}, {0, -55}};
constexpr int MOST_SKILLS = 16;  // more would not be on the screen

}  // namespace

FightPlayerView::FightPlayerView(const Options& options) {
    setName(options.side == FightSide::Own ? "ownHeader" : "enemyHeader");
    putPlayer(options.player, options.side);
    // The node has to exist before putGenerals() and putSkills(), which hang their items on it.
    _retinue = put<Node>(*this);
    _retinue->setVisible(false);
    putGenerals(options.player.generals, options.side);
    putSkills(options.player.skills, options.side);
}

void FightPlayerView::putPlayer(const FightPlayerInfo& player, FightSide side) {
    put<Picture>(*this, {.file = BANNER[side]});
    put<Picture>(
        *this,
        {.file = the<RoleManager>().getRoleHeadPath(player.avatarId), .scale = 0.7, .x = HEAD_X[side], .y = -16});
    // A long name is made smaller to fit its width, so that it stays clear of the head.
    shrinkToWidth(put<Label>(*this, {.text = player.name, .size = 18, .shadow = Shadow{}, .x = NAME_X[side]}),
                  NAME_WIDTH);
    put<Label>(*this,
               {.text = join("Lv. ", player.level), .size = 16, .colour = LABEL_COLOR_1, .x = NAME_X[side], .y = -30});
    shrinkToWidth(put<Label>(*this, {.text = join(getLang("common_10052"), player.xianshou),
                                     .size = 18,
                                     .colour = COLOR_MILK_WHITE,
                                     .x = INITIATIVE_X[side],
                                     .y = 40}),
                  INITIATIVE_WIDTH);
}

void FightPlayerView::putGenerals(std::span<const GeneralUnit> generals, FightSide side) {
    for (int place = 0; place < FightConfig::SLOTS_A_SIDE; ++place) {
        FightJiangLingCell::Options cell{.slot = place + 1,
                                         .x = FIRST_GENERAL_X[side] + place % GENERALS_A_ROW * GENERAL_PITCH.x,
                                         .y = 25 + place / GENERALS_A_ROW * GENERAL_PITCH.y};
        // The generals may come in any order, as each is matched by its slot. A slot that nobody
        // holds keeps the default general with id 0 and still gets its cell.
        for (const GeneralUnit& general : generals) {
            if (general.location == cell.slot) cell.general = general;
        }
        _generals.push_back(put<FightJiangLingCell>(_retinue, cell));
    }
}

void FightPlayerView::putSkills(std::span<const Int32> skills, FightSide side) {
    Point at = FIRST_SKILL[side];
    // The sixteenth own skill lies at 85 + 15 * 55 = 910 above the header's position.
    for (const Int32 skillId : skills | std::views::take(MOST_SKILLS)) {
        const auto item = put<ShipSkillItem>(_retinue, {.name = "skill", .x = at.x, .y = at.y});
        item->setScale(0.6);
        item->updateData(skillId);
        _skills.push_back(item);
        at += SKILL_PITCH[side];
    }
}

void FightPlayerView::showJiangLing() {
    _retinue->setVisible(true);
    // The flash lasts a second only, so it has to start when the cells come into view.
    for (const auto& general : _generals) general->showLight();
}

void FightPlayerView::showSkillLight(Int64 skillId) {
    // The search does not stop at the first match, so a skill listed twice glows in both places.
    // An id that is not listed changes nothing.
    for (const auto& item : _skills) {
        if (item->getSkillId() == skillId) item->showEffect(0);
    }
}

void FightPlayerView::hideSkillLight(Int64 skillId) {
    for (const auto& item : _skills) {
        if (item->getSkillId() == skillId) item->hideEffect();
    }
}

}  // namespace ovri
