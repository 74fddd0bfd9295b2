/*
 * Builds the card of a carrier from its type row and the level and equipment in the tips. The
 * constructor fills one plate from top to bottom: picture, name and power, skill line, two blocks
 * of attributes, and the equipment slots. The level and equipment come from the caller, so the
 * figures follow the tips that were passed in.
 */
#include "ovri/module/common/alerts/ShipTipsAlert.h"

#include "ovri/data/ModelTables.h"
#include "ovri/data/SkillTables.h"
#include "ovri/manager/ShipManager.h"
#include "ovri/module/common/alerts/Window.h"
#include "ovri/module/common/manager/AlertManager.h"
#include "ovri/module/common/view/ArmoryPropertyMovie.h"
#include "ovri/module/common/view/ShipSkillItem.h"
#include "ovri/module/language.h"
#include "ovri/util/Colours.h"
#include "ovri/util/NumberFormat.h"
#include "widgets/UIRichText.h"

namespace ovri {
namespace {

constexpr Size CARD{540, 620};
constexpr double MARGIN = 20;
constexpr int SLOTS = 10, SLOTS_IN_A_ROW = 5;

void putPicture(Node& card, const HangMuCfg& type) {
    constexpr double SCALE = 0.8, MIDDLE = CARD.width / 2;
    put<Picture>(card, {.file = "image/ship/ship_bg.png", .scale = SCALE, .x = MIDDLE, .fromTop = 105});
    // A type without a model row shows the backdrop alone.
    auto* model = row<MoXingCfg>(type.model_1);
    if (model) put<Picture>(card, {.file = model->path, .scale = SCALE, .x = MIDDLE, .fromTop = 110});
}

// The skill's level is derived from the carrier's level. At zero or below the name stands without
// a level and a grey remark says that the skill is not open yet. A type without a skill row gets
// no line at all.
void putSkillLine(Node& card, const HangMuCfg& type, int shipLv) {
    auto* skill = row<SkillCfg>(type.skill);
    if (!skill) return;
    const int level = type.skillLevel(shipLv);
    // The handler runs long after this function has returned, so it holds copies of the id and the
    // level and no reference to a local.
    const auto onSkillClick = [id = skill->id, level](const String&, Point) {
        the<AlertManager>().showSkillTipsAlert("ShipProperty:onSkillClick", id, level);
    };
    std::vector<RichElement> runs{RichTextRun{.text = getLang("ship_skill")},
                                  RichTextRun{.text = level > 0 ? join(skill->name, " Lv.", level) : skill->name,
                                              .underlined = true,
                                              .touchable = true,
                                              .name = "skill"}};
    if (level <= 0) runs.emplace_back(RichTextRun{.text = getLang("ship_skill_not_open"), .colour = rgb(0xaaaaaa)});
    put<UIRichText>(card, {.x = MARGIN, .fromTop = 270, .anchor = CENTER_LEFT, .touched = onSkillClick})
        ->setFontSize(20)
        .setTable(runs);
}

// Power and both blocks of attributes count the equipment in, while the heights passed beside them
// depend on level and type alone.
void putFigures(Node& card, const HangMuCfg& type, const ShipTips& tips) {
    const auto& ships = the<ShipManager>();
    const int level = tips.shipLv;
    const String power = shortNumber(ships.getShipPower(type.id, level, tips.weaponList));
    put<Label>(card, {.text = ships.getShipName(type),
                      .size = 22,
                      .colour = qualityColour(type.color),
                      .x = MARGIN,
                      .fromTop = 210,
                      .anchor = CENTER_LEFT});
    put<Label>(card,
               {.text = getLang("ship_lv_power", level, power), .x = MARGIN, .fromTop = 240, .anchor = CENTER_LEFT});
    put<ArmoryPropertyMovie>(card, {.x = MARGIN, .fromTop = 290})
        ->setData(ships.getKeysAndValues(level, type, tips.weaponList), ships.getHeights(level, type));
    put<ArmoryPropertyMovie>(card, {.iconTint = {0.23, 0.71, 0.89}, .x = 280, .fromTop = 290})
        ->setData(ships.getFleetKeysAndValues(level, type, tips.weaponList), ships.getFleetHeights(level, type));
}

void createSkillItems(Node& card, const std::vector<UInt32>& weaponList, int openSlots) {
    for (int place = 0; place < SLOTS; ++place) {
        const int line = place / SLOTS_IN_A_ROW;
        // Five slots make a row, 100 apart: place 4 lands at x 468 and place 5 starts the second
        // row at x 68, 555 from the top. Names count from 1, so place 0 is "slot1".
        const auto slot = put<ShipSkillItem>(
            card,
            {.name = join("slot", place + 1), .x = 68.0 + place % SLOTS_IN_A_ROW * 100, .fromTop = 460.0 + line * 95});
        // The list may be shorter than the ten slots; those past its end get no data. std::ssize
        // keeps the comparison with the int signed.
        if (place < std::ssize(weaponList)) slot->updateData(weaponList[static_cast<std::size_t>(place)]);
        // Locking depends on the place alone, not on whether something is fitted. With 6 open
        // slots, places 0 to 5 are open and 6 to 9 locked.
        slot->setLock(place >= openSlots);
    }
}

}  // namespace

ShipTipsAlert::ShipTipsAlert(const ShipTips& tips) {
    auto* type = row<HangMuCfg>(tips.shipId);
    // Checked before the plate is made, so an unknown carrier leaves no empty card behind.
    if (!type) return;
    const auto card = putTipsBackground(*this, CARD);
    card->setTouchEnabled(true);
    putPicture(*card, *type);
    putCloseButton(card, *this);
    putFigures(*card, *type, tips);
    putSkillLine(*card, *type, tips.shipLv);
    createSkillItems(*card, tips.weaponList, type->jinengshangxian);
}

}  // namespace ovri
