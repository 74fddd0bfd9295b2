/*
 * Fills one row of the list of ways: icon, name, means at hand and progress. The id given to show
 * selects the texts, whose keys end in it, and the icon, and it is kept for later taps. A tap on
 * the row explains the way, while the button leads to it and closes the window.
 */
#include "ovri/module/powerUpModule/view/PowerUpCell.h"

#include "engine/format.h"
#include "ovri/manager/BagManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/TeamManager.h"
#include "ovri/module/common/manager/AlertManager.h"
#include "ovri/module/common/view/ItemCell.h"
#include "ovri/module/screens.h"
#include "ovri/util/NumberFormat.h"
#include "widgets/Bar.h"

namespace ovri {
namespace {

constexpr int DONATIONS_A_DAY = 60, SKILL_QUALITY = 3;

struct WayIcon {
    Int64 item = 0;
    const char* skill = nullptr;  // a picture in place of an item
};

// Ordered by way: the entry for id n is at n - 1, so ids have to lie between 1 and 8, and a new
// way needs its icon at the matching place.
constexpr WayIcon ICONS[] = {{24000002},
                             {24000001},
                             {.skill = "icon/skills/63000005.png"},
                             {.skill = "icon/skills/63000017.png"},
                             {21130001},
                             {21140001},
                             {21150001},
                             {11040001}};

/// What the player has at hand for a way.
String meansOf(const PowerPromoteInfo& way) {
    const String key = join("PowerUp_own_", way.id);
    switch (way.id) {
        case PowerWay::COMMAND:
        // The icon's item is also the one counted in the bag, so these two ways need an item and
        // not a picture in ICONS.
        case PowerWay::CHIPS: return getLang(key, the<BagManager>().getBaseItemAmount(ICONS[way.id - 1].item));
        case PowerWay::LEGION_RESEARCH:
            // Gives the text followed by a count such as 12/60.
            return join(getLang(key), the<TeamManager>().getTodayDonateNum(), "/", DONATIONS_A_DAY);
        case PowerWay::PART_QUALITY:
        case PowerWay::PART_MODIFICATION: return getLang(key, way.value1);
        case PowerWay::PART_LEVEL:
            return getLang(key, shortNumber(static_cast<double>(the<RoleManager>().getRoleBaoShi())));
        // What is still lacking, never below zero: 7 of 10 gives 3, and 12 of 10 gives 0. Widening
        // to Int64 comes before the subtraction.
        case PowerWay::BEST_UNITS: return getLang(key, std::max<Int64>(0, Int64{way.maxValue} - way.curValue));
        default: return getLang(key);
    }
}

}  // namespace

PowerUpCell::PowerUpCell()
    : ListRow(
          {.button =
               UIPushButton::Options{
                   .name = "go", .icon = "#common/img_up.png", .width = 84, .height = 58, .click = [this] { go(); }},
           .tapped = [this] { explain(); }}),
      _wayIcon(putIcon<ItemCell>({.isNum = false, .canClick = false})),
      _progress(putUnder<Bar>({.labelSize = 16, .width = 260, .height = 18})) {}

void PowerUpCell::show(const PowerPromoteInfo& way) {
    // Has to be set first, as the title and showIcon work from it.
    _way = way.id;
    setTitle(getLang(join("PowerUp_name_", _way)));
    setDetail(meansOf(way));
    showIcon();
    _progress->show(way.curValue, way.maxValue);
}

void PowerUpCell::showIcon() {
    // A cell can be given another way later, so the old item or picture is cleared before the new
    // one is set.
    _wayIcon->clear();
    const WayIcon& icon = ICONS[_way - 1];
    if (icon.skill) {
        _wayIcon->setImageUrl(icon.skill).setBg(qualityFrame(SKILL_QUALITY));
    } else {
        _wayIcon->setItemDatas(icon.item);
    }
}

void PowerUpCell::explain() const {
    the<AlertManager>().showPureTextTipsAlert(
        {.type = "PowerUpCell:InfoClick", .text = getLang(join("PowerUp_tips_", _way)), .width = 300});
}

void PowerUpCell::go() const {
    the<PowerUpManager>().goFromList(_way);
    close("PowerUpMod");
}

}  // namespace ovri
