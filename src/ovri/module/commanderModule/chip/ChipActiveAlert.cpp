/*
 * Shows what a chip has given the player, with a sound and a button to confirm. showPage() looks
 * up the row and hands AlertManager a factory, which builds the node. The constructor then places
 * one or two gains through putGain(), and the button clears the alert by its type.
 */
#include "ovri/module/commanderModule/chip/ChipActiveAlert.h"

#include "engine/picture.h"
#include "ovri/manager/AudioManager.h"
#include "ovri/manager/CommanderManager.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/common/manager/AlertManager.h"

namespace ovri {

namespace {

// Shown and cleared under the same type; with two different ones the button would not close the
// alert.
constexpr const char* TYPE = "ChipActiveAlert";
constexpr int SOUND = 3073;
constexpr double APART = 110;

}  // namespace

void ChipActiveAlert::showPage(Int64 skillId) {
    const auto* chip = the<CommanderManager>().getChipCfg(skillId);
    if (!chip) return;
    // The factory keeps only the pointer, so the row has to stay in place until the node is built.
    the<AlertManager>().showTooltip({.type = TYPE, .backdrop = Backdrop::Blocks, .dim = 100},
                                    [chip] { return make<ChipActiveAlert>(*chip); });
}

ChipActiveAlert::ChipActiveAlert(const XinPianSkillCfg& chip) {
    playAudio(SOUND);
    put<Picture>(*this, {.file = "image/activity/militaryGiftBg.png"});
    put<Text>(*this,
              {.text = getLang("commander_10080"), .style = {26, rgb(0xbeefff)}, .align = Align::Centre, .y = 110});
    // A chip of type ACTIVE_SKILLS brings its skill alone, in the centre at 0. Another chip shows
    // what it opens at -110 and its skill at 110.
    const bool opensMore = chip.type != XinPianSkillCfg::ACTIVE_SKILLS;
    if (opensMore) putGain(chip.iconUrl, getLang("commander_10081", chip.jihuoname), -APART);
    if (const SkillCfg* skill = row<SkillCfg>(chip.id))
        putGain(skill->iconPath(), getLang("commander_10082", chip.name), opensMore ? APART : 0);
    put<UIPushButton>(*this, {.name = "ok",
                              .text = getLang("common_sure"),
                              .skin = BUTTON_YELLOW,
                              .size = ButtonSize{138, 48},
                              .y = -100,
                              .click = [] { the<AlertManager>().clearAlert(TYPE); }});
}

void ChipActiveAlert::putGain(const String& icon, const String& text, double x) {
    put<Picture>(*this, {.file = "#common/skillCellBg.png", .x = x, .y = 26});
    put<Picture>(*this, {.file = icon, .x = x, .y = 26});
    // 2 * 110 - 10 = 210, so two texts whose centres are 220 apart keep a gap of 10.
    put<Text>(*this, {.text = text, .align = Align::Centre, .x = x, .y = -42, .width = 2 * APART - 10});
}

}  // namespace ovri
