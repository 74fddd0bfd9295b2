/*
 * Shows the total of one attribute and under it a line for each bonus source. The sources and
 * their order come from bonusSources(), the amounts from the tips, such as
 * WeaponSheet::breakdown() fills in.
 */
#include "ovri/module/common/alerts/WeaponAttTipsAlert.h"

#include "ovri/module/common/alerts/WeaponSheet.h"
#include "ovri/module/common/alerts/Window.h"
#include "ovri/module/language.h"
#include "ovri/util/NodeUtil.h"
#include "widgets/UIRichText.h"

namespace ovri {
namespace {

constexpr Size BOX{275, 405};
constexpr double MIDDLE = BOX.width / 2, MARGIN = 14, LINES_X = 50;

}  // namespace

WeaponAttTipsAlert::WeaponAttTipsAlert(const WeaponAttTips& tips) {
    const auto box = putTipsBackground(*this, BOX);
    const String name = getLang("property_" + tips.proId);
    put<Label>(box, {.text = name + getLang("weapon_tips_jiachengtongji"), .size = 24, .x = MIDDLE, .fromTop = 40});
    const auto value = put<UIRichText>(
        box, {.text = name + "：" + tips.proStr, .size = 20, .x = MIDDLE, .fromTop = 80, .anchor = CENTER});
    // The total may carry a bonus as well, so it is shrunk to leave 14 on either side.
    shrinkToWidth(value, BOX.width - 2 * MARGIN);
    putDivider(box, 120);

    double fromTop = 160;
    // Sources that give nothing are listed too. The eight lines run from 160 to 370 in a box 405
    // high, so further sources need a higher box.
    for (const BonusSource& source : bonusSources()) {
        // Either the source or the attribute can call for points; otherwise the amount gets a
        // percent sign.
        const bool inPoints = source.inPoints || countsInPoints(tips.proId);
        const String amount = shortest(bonusOf(tips.attObj, source.key)) + (inPoints ? "" : "%");
        const auto line = put<Label>(box, {.text = getLang(join("weapon_tips_", source.key), amount),
                                           .size = 22,
                                           .x = LINES_X,
                                           .fromTop = fromTop,
                                           .anchor = CENTER_LEFT});
        shrinkToWidth(line, BOX.width - LINES_X - MARGIN);
        fromTop += 30;
    }
}

}  // namespace ovri
