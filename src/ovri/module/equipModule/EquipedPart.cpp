/*
 * Lays out the slots of a category in two rows, with four sums of bonuses beneath. The constructor
 * creates the cells and lines once, and updateData refills them for the category given. The power
 * in the note is added up here from the worn parts, while the bonuses come summed from
 * EquipManager.
 */
#include "ovri/module/equipModule/EquipedPart.h"

#include "ovri/manager/BagManager.h"
#include "ovri/manager/EquipManager.h"

namespace ovri {

namespace {

constexpr const char* SUMS[] = {"gongji", "hp", "fanghu", "chuanci"};
constexpr int SLOTS_IN_A_ROW = 4;

}  // namespace

EquipedPart::EquipedPart(const Options&) : Section({.title = getLang("equip_title"), .height = HEIGHT}) {
    auto slots = put<Node>(*this, {.width = innerWidth(), .height = 286});
    const double pitch = innerWidth() / SLOTS_IN_A_ROW;
    for (int place = 0; place < PART_SLOTS; ++place) {
        // Slots count from 1, places from 0. With a pitch of 100, place 5 is slot 6 and stands at
        // x (1 + 0.5) x 100 = 150 in the lower row.
        _cells.push_back(put<EquipedCell>(slots, {.slot = place + 1,
                                                  .x = (place % SLOTS_IN_A_ROW + 0.5) * pitch,
                                                  .y = place < SLOTS_IN_A_ROW ? 230.0 : 88.0}));
    }
    auto sums = put<Node>(*this, {.width = innerWidth(), .height = 90});
    for (int place = 0; place < std::ssize(SUMS); ++place) {
        // Two lines to a row, the second starting two pitches further right: with a pitch of 100,
        // place 3 stands at x 228, y 0.
        _sums.push_back(put<AttributeLine>(sums, {.value = AttributeLine::Value::AfterName,
                                                  .x = 28 + place % 2 * 2 * pitch,
                                                  .y = place < 2 ? 50.0 : 0.0,
                                                  .width = 260}));
    }
}

void EquipedPart::updateData(int category) {
    const auto& parts = the<EquipManager>();
    std::vector<String> names = split(getLang(join("equip_des_", category)), "|");
    // Empty names are dropped, so "a||b" names slots 1 and 2. The resize then fills up with empty
    // names, so that the loop can index a name for each slot even if the text has too few.
    std::erase(names, "");
    names.resize(PART_SLOTS);
    double power = 0;
    for (int slot = 1; slot <= PART_SLOTS; ++slot) {
        _cells[slot - 1]->show(category, names[slot - 1]);
        const ItemData* worn = the<BagManager>().getEquipDataByPos(wornPosition(category, slot));
        if (worn) power += parts.getPower(worn->itemId, worn->level, worn->diy);
    }
    const Bonuses sums = parts.getAddProperty(category);
    // _sums was built from SUMS, one line per key in the same order, so the iterator can't run
    // past its end.
    for (auto line = _sums.begin(); const char* key : SUMS) {
        (*line++)->updateData(key, coloured(" +" + partAmountText(key, bonusOf(sums, key)), COLOR_2));
    }
    setTitle(getLang(join("equip_category_", category)));
    setNote(coloured(getLang("equip_power", shortest(power)), Text::GOLD.colour));
}

}  // namespace ovri
