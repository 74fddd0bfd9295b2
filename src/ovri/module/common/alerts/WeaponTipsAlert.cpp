/*
 * Builds the card of a unit. The constructor first turns the request into a sheet, then puts a
 * plate and places the description, two blocks of attribute cells and, if asked for, a share
 * button on it. The cells and the button keep a pointer to the card and ask the sheet again when
 * tapped, so the sheet has to stay for as long as they do.
 */
#include "ovri/module/common/alerts/WeaponTipsAlert.h"

#include "ovri/data/UnitTables.h"
#include "ovri/module/common/ShareMenu.h"
#include "ovri/module/common/alerts/Window.h"
#include "ovri/module/common/manager/AlertManager.h"
#include "ovri/module/common/view/AttributeLine.h"
#include "ovri/module/common/view/ItemCell.h"
#include "ovri/module/language.h"
#include "ovri/util/ChatTag.h"
#include "ovri/util/Colours.h"
#include "ovri/util/NodeUtil.h"
#include "widgets/UIPushButton.h"
#include "widgets/UIRichText.h"

namespace ovri {
namespace {

constexpr Size CARD{475, 590};
constexpr double TEXT_X = 126, SHARE_X = CARD.width - 80, SHARE_FROM_TOP = 40, MARGIN = 32, COLUMN_PITCH = 202,
                 ROW_PITCH = 57;
constexpr const char* SKILL = "skillmiaoshu";

String stateColour(bool active) {
    return active ? BONUS_COLOUR_STR : "#949494";
}

String stateWord(bool active) {
    return getLang(active ? "research_9" : "commander_10078");
}

}  // namespace

WeaponTipsAlert::WeaponTipsAlert(const WeaponTips& tips) {
    auto* unit = row<WuQiCfg>(tips.weaponId);
    // Without a row neither sheet nor plate exists and the node stays empty. The put and create
    // methods use both unchecked, so they may be called only after this point.
    if (!unit) return;
    _sheet.emplace(*unit, tips);
    _card = putTipsBackground(*this, CARD);

    put<ItemCell>(_card, {.item = {unit->id}, .isNum = false, .canClick = false, .x = 70, .fromTop = 65});
    // The width left for name and count, which both start at 126. Without the share button it is
    // 475 - 32 - 126 = 317; with it, the texts end 6 short of the button's left edge.
    const double room = (tips.isShowBtn ? SHARE_X - BUTTON_SIZE_3.width / 2 - 6 : CARD.width - MARGIN) - TEXT_X;
    const auto name = put<Label>(_card, {.text = unit->name,
                                         .size = 22,
                                         .colour = qualityColour(unit->pinzhi),
                                         .x = TEXT_X,
                                         .fromTop = 40,
                                         .anchor = CENTER_LEFT});
    const auto count = put<Label>(
        _card,
        {.text = getLang("armory_current_own", _sheet->count()), .x = TEXT_X, .fromTop = 70, .anchor = CENTER_LEFT});
    shrinkToWidth(name, room);
    shrinkToWidth(count, room);

    putDescription(*unit);
    createCells(*unit, 266, {"gongji", "hp", "zaizhong", SKILL});
    putDivider(_card, 339);
    // Eight keys make four rows, at 401, 458, 515 and 572 from the top. A fifth would fall at 629,
    // below the card's edge at 590.
    createCells(*unit, 401, {"mingzhong", "shanbi", "baoji", "kangbao", "chuanci", "fanghu", "baolie", "jianren"});
    if (tips.isShowBtn) putShareButton();
}

void WeaponTipsAlert::putDescription(const WuQiCfg& unit) {
    auto* aura = row<GuangHuanCfg>(unit.guanghuan_id);
    const bool counters = _sheet->counterActive(), shines = _sheet->auraActive();
    const String text = getLang("armory_weaponDes", stateColour(counters), unit.kezhimiaoshu, stateWord(counters),
                                stateColour(shines), aura ? aura->guanghuanmiaoshu : String(), stateWord(shines));
    put<Picture>(_card, {.file = "#common/input_bg.png",
                         .stretch = true,
                         .x = CARD.width / 2,
                         .fromTop = 162,
                         .width = 415,
                         .height = 91});
    put<UIRichText>(_card,
                    {.text = text, .size = 20, .space = 2, .x = 45, .fromTop = 118, .width = 390, .anchor = TOP_LEFT});
}

void WeaponTipsAlert::createCells(const WuQiCfg& unit, double fromTop, std::initializer_list<String> keys) {
    int place = 0;
    for (const String& key : keys) {
        const int line = place / 2;
        AttributeLine::Options cell{.iconSize = 45,
                                    .x = MARGIN + place % 2 * COLUMN_PITCH,
                                    .fromTop = fromTop + line * ROW_PITCH,
                                    .width = COLUMN_PITCH};
        if (_sheet->hasBonus(key)) {
            // The key is captured by copy, because the list it comes from is gone by the time of a
            // tap.
            cell.open = [this, key] {
                the<AlertManager>().showWeaponAttTipsAlert("Weapon_Att_tips", _sheet->breakdown(key));
            };
        }
        put<AttributeLine>(_card, cell)->updateData(key, key == SKILL ? unit.skillmiaoshu : _sheet->text(key));
        ++place;
    }
}

void WeaponTipsAlert::putShareButton() {
    put<UIPushButton>(
        _card, {.text = getLang("common_10024"), .x = SHARE_X, .fromTop = SHARE_FROM_TOP, .click = [this] {
                    // The link is made at the tap, and the menu opens where the button is.
                    put<ShareMenu>(_card, {.message = _sheet->link().text(), .x = SHARE_X, .fromTop = SHARE_FROM_TOP});
                }});
}

}  // namespace ovri
