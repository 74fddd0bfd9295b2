/*
 * Opens a popup for a skill or for one of its talents, depending on the data handed over. A skill
 * is only described; a talent is set out with its cost, its effect and the skill level it needs,
 * together with a key that asks the server to teach it. Data that fits neither view closes the
 * popup at once. The popup does not wait for the answer to its request, which the windows beneath
 * it handle.
 */
#include "ovri/module/smallGameModule/GameTianFuLearnModule.h"

#include <algorithm>

#include "ovri/manager/CommanderListManager.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/common/view/ItemCell.h"
#include "ovri/util/NumberFormat.h"

namespace ovri {
namespace {

constexpr Size TALENT_BOX{463, 221}, SKILL_BOX{463, 171};
constexpr double ICON_X = 70, TEXT_X = 128, TEXT_WIDTH = 190, LINE = 32;

void putIcon(Popup& box, const String& picture, double fromTop) {
    put<ItemCell>(box, {.canClick = false, .x = ICON_X, .fromTop = fromTop})->setImageUrl(picture);
}

// Cost and required level use the same pair of colours, so an unmet condition stands out alike in
// both.
Colour met(bool isMet) {
    return isMet ? COLOR_2 : COLOR_6;
}

}  // namespace

void GameTianFuLearnModule::doLoad(const LoadData& data) {
    // Data of another kind gives null, which leaves skill and talent null as well and ends in
    // close().
    const auto* given = data.as<GameTianFuData>();
    const auto* skill = given ? row<XunLianYing_JiNengCfg>(given->id) : nullptr;
    const auto* talent = given ? row<TianFuCfg>(given->tianFuId) : nullptr;
    // Must come before the talent is tested, since the id sent along with a skill need not belong
    // to one of its talents.
    if (skill && given->isNotTianFu) return showSkill(*skill);
    // levelFor() is empty for a talent that is not the skill's own. showTalent() reads its value
    // unchecked and relies on this test.
    if (!skill || !talent || !skill->levelFor(talent->id)) return close();
    showTalent(*skill, *talent);
}

void GameTianFuLearnModule::showSkill(const XunLianYing_JiNengCfg& skill) {
    Popup& box = popup({.width = SKILL_BOX.width, .height = SKILL_BOX.height});
    // The icon is centred at 85.5, with the name 16 above that and the description 16 below.
    const double middle = SKILL_BOX.height / 2;
    putIcon(box, skill.iconPath(), middle);
    put<Text>(box, {.text = skill.name, .style = Text::GOLD, .x = TEXT_X, .fromTop = middle - LINE / 2, .width = 270});
    put<Text>(box, {.text = skill.miaoshu, .x = TEXT_X, .fromTop = middle + LINE / 2, .width = 310});
}

void GameTianFuLearnModule::showTalent(const XunLianYing_JiNengCfg& skill, const TianFuCfg& talent) {
    constexpr double MIDDLE = 88, REQUIREMENT = 180;
    const TrainingCamp& camp = the<CommanderListManager>().getSmallGameInfo();
    const int needed = *skill.levelFor(talent.id);
    const bool isLearned = std::ranges::count(camp.talentList, talent.id) > 0;
    // A learned talent counts as in reach whatever the skill's level, so its requirement is not
    // shown as unmet.
    const bool isInReach = isLearned || campSkillLevel(camp.skillList, skill.id) >= needed;
    // Experience that just equals the cost is enough.
    const bool isAffordable = camp.exp >= talent.xiaohao;

    Popup& box = popup({.width = TALENT_BOX.width, .height = TALENT_BOX.height});
    putIcon(box, talent.iconPath(), MIDDLE);
    // The three lines stand 56, 88 and 120 from the top, with the middle one level with the icon.
    const auto putLine = [&](const String& text, Colour colour, double fromTop) {
        put<Text>(box, {.x = TEXT_X, .fromTop = fromTop, .width = TEXT_WIDTH})->setText(text, colour);
    };
    putLine(talent.name, LABEL_COLOR_1, MIDDLE - LINE);
    putLine(getLang("smallGame_7", shortNumber(static_cast<double>(talent.xiaohao))), met(isAffordable), MIDDLE);
    putLine(getLang("smallGame_8", talent.gongji), COLOR_MILK_WHITE, MIDDLE + LINE);

    // The id is copied into the handler, which runs long after this method and its references are
    // gone.
    auto key = blueKey("learn", getLang(isLearned ? "smallGame_22" : "smallGame_6"),
                       [this, id = static_cast<UInt32>(talent.id)] {
                           the<CommanderListManager>().HunterTalentActReq(id);
                           close();
                       });
    key.x = TALENT_BOX.width - 76;
    key.fromTop = MIDDLE + LINE / 2;
    // Grey in three cases: already learned, skill level too low, or too little experience.
    put<UIPushButton>(box, key)->setGray(isLearned || !isInReach || !isAffordable);
    put<Text>(box, {.align = Align::Centre,
                    .x = TALENT_BOX.width / 2,
                    .fromTop = REQUIREMENT,
                    .width = TALENT_BOX.width - 2 * Popup::PADDING})
        ->setText(getLang("smallGame_19", skill.name, needed), met(isInReach));
}

SCREEN(GameTianFuLearnModule)

}  // namespace ovri
