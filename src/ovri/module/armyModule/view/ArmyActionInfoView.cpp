/*
 * Turns the details of one troop on a task into a column of labelled lines, followed by a section
 * with its units. The constructor fills it once; after that only the time line changes, through a
 * clock that ticks each second.
 */
#include "ovri/module/armyModule/view/ArmyActionInfoView.h"

#include "ovri/manager/Formation.h"
#include "ovri/module/common/Popup.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/common/view/SpyWeaponCell.h"
#include "ovri/util/NumberFormat.h"
#include "ovri/util/TimeFormat.h"

namespace ovri {
namespace {

const char* statusLabel(UInt16 kind) {
    switch (kind) {
        case GameDef::TROOP_GATHER: return "采集到满载重剩余时间：";
        case GameDef::TROOP_GUARD: return "驻军时间：";
        case GameDef::TROOP_RETURN: return "返回基地剩余时间：";
        case GameDef::TROOP_GUARDING: return "部队状态：";
        default: return "到达目的地剩余时间：";
    }
}

String lineText(std::string_view label, const String& value) {
    return join("#949494", label, "#ffffff", value);
}

}  // namespace

ArmyActionInfoView::ArmyActionInfoView(const TaskTroopDetail& detail) : Column({.width = Popup::INNER_WIDTH}) {
    Int64 units = 0;
    for (const WeaponUnit& stack : detail.unitList) units += stack.amount;
    addLine("战　　力：", shortNumber(detail.power));
    addLine("带　　兵：", std::to_string(units));
    addLine("部队载重：", shortNumber(detail.zaizhong));
    addLine("行军目标：", join(detail.level, "级", verbatim(detail.name)));
    // A guarding troop gets fixed words in place of a time, and so no clock.
    if (detail.type == GameDef::TROOP_GUARDING) {
        addLine(statusLabel(detail.type), "军团驻防中");
    } else {
        addTime(statusLabel(detail.type), TimeLeft::fromNow(detail.leftTime));
    }
    addUnits(detail);
}

Ref<Text> ArmyActionInfoView::addLine(std::string_view label, const String& value) {
    return put<Text>(*this, {.text = lineText(label, value), .size = 24, .width = Popup::INNER_WIDTH - 20});
}

void ArmyActionInfoView::addTime(const char* label, const TimeLeft& left) {
    const auto line = addLine(label, formatTime(left.wholeSeconds()));
    // left is copied into the timer and asked again at each tick, so the text follows the time
    // that remains then.
    every("clock", 1, [line, label, left] { line->setText(lineText(label, formatTime(left.wholeSeconds()))); });
}

void ArmyActionInfoView::addUnits(const TaskTroopDetail& detail) {
    constexpr int PER_ROW = 3;
    const auto box = put<Section>(*this, {.title = "部队", .width = Popup::INNER_WIDTH});
    Ref<ButtonRow> line;
    for (int slot = 0; const auto [id, amount] : Formation::of(detail.unitList).stacks) {
        // Slots 0 and 3 each open a new row, so six stacks stand in two rows of three.
        if (slot++ % PER_ROW == 0) line = put<ButtonRow>(box, {.gap = 10});
        put<SpyWeaponCell>(line)->updateDatas(id, amount);
    }
    // The section is arranged before the column around it, so that the column can place it at its
    // final size.
    box->arrange();
    arrange();
}

}  // namespace ovri
