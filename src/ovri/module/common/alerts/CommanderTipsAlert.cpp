/*
 * Builds the recruit card of a general on a plate of fixed size: a header, one panel of attributes
 * and under it one panel for each skill that has a row. The constructor looks up the data and
 * decides where the panels go, while the helpers add children to the node they are given. Nothing
 * is kept for later updates, so a change of general needs a new card.
 */
#include "ovri/module/common/alerts/CommanderTipsAlert.h"

#include "ovri/data/GameDef.h"
#include "ovri/data/GeneralTables.h"
#include "ovri/data/SkillTables.h"
#include "ovri/manager/CommanderListManager.h"
#include "ovri/module/common/alerts/Window.h"
#include "ovri/module/common/view/AttributeLine.h"
#include "ovri/module/common/view/ItemCell.h"
#include "ovri/util/NodeUtil.h"
#include "ovri/util/NumberFormat.h"
#include "widgets/UIRichText.h"
#include "widgets/display.h"

namespace ovri {
namespace {

constexpr Size CARD{534, 792}, PANEL{509, 110};
// The attribute panel goes at 250 and the skills follow at 370, 490, 610 and 730. A fifth skill
// would come at 850, beyond the card's height of 792.
constexpr double ATTRIBUTES_FROM_TOP = 250, PANEL_PITCH = 120;
constexpr std::size_t SHOWN_ATTRIBUTES = 4;

String art(std::string_view name) {
    return join("image/commanderList/", name, ".png");
}

// Portrait, name and level are children of their frames, not of the card, so they move with them
// and the portrait takes on the frame's scale of 0.9.
void putHeader(Node& card, const JunguanCfg& general) {
    const auto frame = put<Picture>(card, {.file = art("commanderBg"), .scale = 0.9, .x = 104, .fromTop = 98});
    centreInParent(put<Picture>(frame, {.file = art(join("bigHead_", general.touxiang))}));
    const auto namePlate = put<Picture>(card, {.file = art("name_Bg"), .x = 104, .fromTop = 172});
    centreInParent(put<Label>(namePlate, {.text = general.name}));
    const auto levelBadge = put<Picture>(card, {.file = art("lv_bg"), .x = 40, .fromTop = 36});
    centreInParent(put<Label>(levelBadge, {.text = "Lv.1", .size = 18}));
    put<Picture>(card, {.file = art(join("state", general.leixing)), .x = 170, .fromTop = 36});

    put<UIRichText>(
        card,
        {.text = general.mingyan, .size = 20, .space = 9, .x = 208, .fromTop = 30, .width = 305, .anchor = TOP_LEFT});
    put<Label>(card,
               {.text = "------" + general.time, .colour = COLOR_7, .x = 508, .fromTop = 168, .anchor = CENTER_RIGHT});
}

Ref<Picture> putPanel(Node& card, double fromTop) {
    return put<Picture>(card, {.file = "#common/bg3.png",
                               .insets = CELL_SCALE9_2,
                               .x = CARD.width / 2,
                               .fromTop = fromTop,
                               .width = PANEL.width,
                               .height = PANEL.height});
}

// Attributes after the fourth are left out, and a shorter list leaves the remaining places empty.
void createPropertys(Node& panel, const std::vector<AttributeValue>& attributes) {
    for (std::size_t place = 0; place < std::min(attributes.size(), SHOWN_ATTRIBUTES); ++place) {
        // Places 0 and 1 form the upper row at y 62, places 2 and 3 the lower one at y 7. Odd
        // places go to the right column at x 270.
        put<AttributeLine>(
            panel,
            {.value = AttributeLine::Value::AfterName, .x = place % 2 ? 270.0 : 20.0, .y = place < 2 ? 62.0 : 7.0})
            ->updateData(attributes[place].key, join(COLOR_2_STR, " +", rateText(attributes[place].value)));
    }
}

void createSkillsCell(Node& panel, const SkillCfg& skill) {
    // The three pictures share one spot, so their order matters: backing, frame, and the icon
    // last. The frame is the same for every skill.
    for (const String& file : {String("#common/item_bg.png"), qualityFrame(GameDef::Quality_2), skill.iconPath()}) {
        put<Picture>(panel, {.file = file, .x = 60, .y = PANEL.height / 2});
    }
    put<Label>(
        panel,
        {.text = skill.name, .size = 18, .colour = COLOR_MILK_WHITE, .x = 120, .fromTop = 16, .anchor = TOP_LEFT});
    put<UIRichText>(
        panel, {.text = skill.dec, .size = 18, .space = 5, .x = 120, .fromTop = 42, .width = 350, .anchor = TOP_LEFT});
}

}  // namespace

// An id without a row leaves the node without children.
CommanderTipsAlert::CommanderTipsAlert(Int64 generalId) {
    auto* general = row<JunguanCfg>(generalId);
    if (!general) return;
    const auto& generals = the<CommanderListManager>();
    const auto card = putTipsBackground(*this, CARD);
    putHeader(*card, *general);
    double fromTop = ATTRIBUTES_FROM_TOP;
    createPropertys(*putPanel(*card, fromTop), generals.getPropertyList(generalId, 1, 1));
    for (const GeneralSkill& slot : generals.getSkillList(generalId)) {
        // The offset grows only once a skill row is found, so a slot without one leaves no gap
        // between the panels.
        if (auto* skill = row<SkillCfg>(slot.id)) createSkillsCell(*putPanel(*card, fromTop += PANEL_PITCH), *skill);
    }
}

}  // namespace ovri
