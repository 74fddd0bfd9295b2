/*
 * Shows one requirement of a prosperity level as coloured text with a yes or no mark. updateCell
 * tells a prosperity requirement from a building one, and both end in show, which sets flag, text
 * and mark together so that getIsEnough agrees with what is seen.
 */
#include "ovri/module/commanderModule/view/CompletionCell.h"

#include "ovri/data/RoleTables.h"
#include "ovri/manager/BuildManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/common/Decor.h"
#include "ovri/module/common/layout/kit.h"

namespace ovri {

CompletionCell::CompletionCell() {
    setSize({WIDTH, HEIGHT});
    setAnchor(CENTER);
    putPlate(*this, {WIDTH, HEIGHT});
    _text = put<Text>(*this, {.size = 20, .x = Section::PADDING, .y = HEIGHT / 2, .width = WIDTH - 100});
    _mark = put<Picture>(*this, {.x = WIDTH - 40, .y = HEIGHT / 2});
}

void CompletionCell::updateCell(IdAmount need, Int64 threshold) {
    const auto [type, least] = need;
    // Here the need's own amount is ignored: the maximum prosperity, not the current one, is held
    // against the threshold.
    if (type == FanRongDuLvLCfg::PROSPERITY) {
        const Int64 most = the<RoleManager>().record().fanRongMax;
        return show(most >= threshold, getLang("commander_prosperityNeeded", most, threshold));
    }
    const auto* kind = the<BuildManager>().getBuildingTypeCfg(type);
    const String name = kind ? kind->name : "";
    const int level = the<BuildManager>().highestLevelOf(type);
    // A level of 1 is worded without numbers. With 3 needed and 2 the highest built, the text
    // names both and the mark is a no.
    show(level >= least,
         least == 1 ? getLang("commander_10062", name) : getLang("commander_10057", name, level, least));
}

void CompletionCell::show(bool isMet, const String& text) {
    _isMet = isMet;
    _text->setText(join(isMet ? "#3aff3f" : "#ff2525", text));
    _mark->setPicture(isMet ? "#common/yes.png" : "#common/no.png");
}

}  // namespace ovri
