/*
 * Lays out a chip with pieces as one wide row and refills it for whichever chip the list gives it.
 * The constructor puts the nodes once; show() sets what depends on the chip alone and ends in
 * updateCell(), which sets what changes with the player's progress. The tap handlers read _chip
 * when they run, so they stay right after the row changes its chip. The piece cells get the same
 * row of data and work out their own state.
 */
#include "ovri/module/commanderModule/chip/SkillChipListCell.h"

#include "engine/format.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/CommanderManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/commanderModule/SkillUpgradeData.h"
#include "ovri/module/common/Decor.h"
#include "ovri/module/screens.h"
#include "widgets/onTap.h"

namespace ovri {

namespace {

constexpr Size SIZE{ListRow::WIDTH, SkillChipListCell::HEIGHT};
constexpr double MIDDLE = SIZE.height / 2, UNLOCK_X = 62, GRID_X = 262, SKILL_X = 519;
constexpr double PIECES_ACROSS = 177, PIECES_DOWN = 158;

}  // namespace

SkillChipListCell::SkillChipListCell() {
    setSize(SIZE);
    setAnchor(CENTER);
    putPlate(*this, SIZE);
    // The order matches ChipCell's indexes: left before right, upper before lower. With the middle
    // at 139, piece 1 lands at x 262 - 88.5 = 173.5, y 139 + 79 = 218, and piece 4 at 350.5, 60.
    for (int at = 0; at < 4; ++at) {
        _pieces.push_back(put<ChipCell>(*this, {.index = at + 1,
                                                .x = GRID_X + PIECES_ACROSS * (at % 2 - 0.5),
                                                .y = MIDDLE + PIECES_DOWN * (at < 2 ? 0.5 : -0.5)}));
    }
    _arrow = put<Picture>(*this, {.x = GRID_X, .y = MIDDLE});
    putUnlock();
    putSkill();
}

void SkillChipListCell::putUnlock() {
    // The frame takes the touch for the whole group, and the tap only sends out the chip's id as
    // an event.
    _unlockFrame = put<Picture>(*this, {.file = "image/skill/skillActiveBg1_0.png", .x = UNLOCK_X, .y = MIDDLE});
    _unlockIcon = put<Picture>(*this, {.scale = 0.72, .x = UNLOCK_X, .y = MIDDLE + 12});
    _unlockLock = put<Picture>(*this, {.file = "image/skill/lockPic.png", .x = UNLOCK_X + 24, .y = MIDDLE - 4});
    _unlockName = put<Text>(*this, {.size = 14, .align = Align::Centre, .x = UNLOCK_X, .y = MIDDLE - 37, .width = 88});
    onTap(_unlockFrame, {.press = Press::Brighten},
          [this] { dispatchEvent(EventName::SKILL_CHIP_AURA_TIPS, _chip.id); });
}

void SkillChipListCell::putSkill() {
    // The texts of this column differ in height and style only; they share the centre and the
    // width.
    const auto line = [this](double y, TextStyle style) {
        return put<Text>(*this, {.style = style, .align = Align::Centre, .x = SKILL_X, .y = y, .width = 186});
    };
    _skillFrame = put<Picture>(*this, {.x = SKILL_X, .y = MIDDLE});
    _name = line(249, {20, COLOR_MILK_WHITE});
    _skill = put<SkillCell>(*this, {.showLv = false, .size = 84, .x = SKILL_X, .y = 189});
    _skillLock = put<Picture>(*this, {.file = "image/skill/lockPic.png", .x = SKILL_X + 30, .y = 162});
    _level = line(132, {18, COLOR_5});
    _description = line(108, {16, COLOR_MILK_WHITE});
    _bonus = line(86, {16, COLOR_MILK_WHITE});
    _upgrade = put<UIPushButton>(*this, {.text = getLang("common_upgrade_text"),
                                         .skin = BUTTON_YELLOW,
                                         .size = ButtonSize{138, 48},
                                         .x = SKILL_X,
                                         .y = 44,
                                         .click = [this] { open("SkillUpgradeMod", SkillUpgradeData{_chip.id}); }});
}

void SkillChipListCell::show(const XinPianSkillCfg& chip) {
    // Kept as a copy, so that later updates and taps don't depend on the caller's object.
    _chip = chip;
    // The names carry the chip's id, so they have to be set again for each chip the row shows.
    _upgrade->setName(join("upgrade", chip.id));
    _unlockFrame->setName(join("unlock", chip.id));
    _unlockIcon->setPicture(chip.iconUrl);
    _unlockName->setText(chip.jihuoname);
    updateCell();
}

void SkillChipListCell::updateCell() {
    const auto& commander = the<CommanderManager>();
    const SkillCfg* skill = commander.getSkillCfg(_chip.id);
    // Without a skill row the whole update is skipped, the pieces included, and the row keeps its
    // last look.
    if (!skill) return;
    const bool complete = commander.isChipComplete(_chip.id);
    const int level = commander.getChipSkillLv(_chip.id);

    // The three frames have a picture for each state under the same ending, so one choice keeps
    // them in step.
    const char* ending = complete ? "_1.png" : "_0.png";
    _unlockFrame->setPicture(join("image/skill/skillActiveBg1", ending));
    _arrow->setPicture(join("image/skill/arrowBg", ending));
    _skillFrame->setPicture(join("image/skill/skillActiveBg3", ending));
    for (const auto& lock : {_unlockLock, _skillLock}) lock->setVisible(!complete);
    setGray(_unlockIcon, !complete);

    _name->setText(skill->name);
    _skill->setItemDatas(_chip.id, level).setBgGray(!complete);
    _level->setText(complete ? getLang("common_role_level", level) : "");
    _description->setText(skill->dec);
    // A chip without a level gets an empty line, which also wipes the bonus of the chip shown
    // before.
    _bonus->setText(level > 0 ? effectText(*skill, level) : "");
    // A chip can't rise above the player's own level: at player level 10 a complete chip of level
    // 9 has a live button, one of level 10 a grey one.
    setGray(_upgrade, !complete || the<RoleManager>().getLevel() <= level);
    // Done at each update, as activating a piece or gaining an item changes the cells though the
    // chip is the same.
    for (const auto& piece : _pieces) piece->updateCell(_chip);
}

}  // namespace ovri
