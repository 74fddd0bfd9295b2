/*
 * Lists the chips of one category, above a bar for resetting the skills and buying books. Choosing
 * a menu replaces the list, because common chips and chips with pieces use different rows;
 * refresh() then updates counts, books, visible rows and the lock in place. Data comes from
 * CommanderManager and the bag, and the page keeps only its current list.
 */
#include "ovri/module/commanderModule/chip/WeaponSkillPanel.h"

#include "ovri/manager/BagManager.h"
#include "ovri/manager/ChapterManager.h"
#include "ovri/manager/CommanderManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/TabData.h"
#include "ovri/module/alert.h"
#include "ovri/module/common/layout/Vista.h"
#include "ovri/module/screens.h"

namespace ovri {

namespace {

constexpr int GROWTH_TAB = 3;  // of the shop

}  // namespace

WeaponSkillPanel::WeaponSkillPanel(Borrowed<Node> window) : WeaponMenuPage(window, 1, XinPianSkillCfg::CATEGORIES) {
    constexpr double LEFT = 110, RIGHT = 530, KEYS = 68, NOTES = 23, HEIGHT = 106;
    // The bar takes its height from the bottom of the body before a list is put, so the list gets
    // what remains.
    const auto bar = body().bottom(HEIGHT);
    put<Picture>(bar, {.file = "#common/bg3.png",
                       .insets = CELL_SCALE9_2,
                       .x = display::cx(),
                       .y = HEIGHT / 2,
                       .width = ListRow::WIDTH,
                       .height = HEIGHT - 6});
    put<UIPushButton>(bar, redKey("reset", getLang("common_10010"), [this] { onClickBtnRest(); }))
        ->setPosition({LEFT, KEYS});
    put<Price>(bar, {.amount = commonSettings().cost_jinbi, .x = LEFT, .y = NOTES});
    put<UIPushButton>(bar, blueKey("buyBooks", getLang("common_10011"), [] { open("StoreMod", TabData{GROWTH_TAB}); }))
        ->setPosition({RIGHT, KEYS});
    _books = put<Text>(bar, {.size = 20, .align = Align::Centre, .x = RIGHT, .y = NOTES, .width = 190});
}

void WeaponSkillPanel::chooseMenu(std::optional<int> index) {
    // The index asked for comes first, then the one that checkChipActiveIndex() finds, and menu 1
    // if there is neither.
    showMenu(index.value_or(the<CommanderManager>().checkChipActiveIndex().value_or(1)));
}

void WeaponSkillPanel::showCategory() {
    // Null at the first choice. Later the old list has to go, or the new one would lie over it;
    // putList() sets _list again in either case.
    if (_list) _list->dispose();
    category() == XinPianSkillCfg::COMMON ? putList<CommonSkillCell>() : putList<SkillChipListCell>();
}

template <class Cell>
void WeaponSkillPanel::putList() {
    const auto list = put<ListOf<Cell, XinPianSkillCfg>>(body());
    // Set before reload(), which needs it to fetch the rows.
    list->source = [this] { return the<CommanderManager>().getXinPianSkillCfg(category()); };
    list->reload();
    _list = list;
    Vista::putUnder(*list, "works");
}

void WeaponSkillPanel::refresh() {
    // There is no list before the first category is chosen, and category() would be -1.
    if (!_list) return;
    const auto& commander = the<CommanderManager>();
    const auto pieces = commander.getChipActiveNum();
    // Menus count from 1 and the pieces from 0, so menu 1 takes entry 0.
    for (const auto& menu : _menus) menu->updateCell(pieces.at(menu->getCellIndex() - 1));
    _books->setText(getLang("commander_10019", the<BagManager>().getBaseItemAmount(GameDef::ITEM_SKILL)));
    _list->updateItemsInfo();

    // A chapter is returned only while it still locks the category; without one the empty reason
    // takes the cover away.
    const auto* chapter = commander.getChipLock(category());
    setLock(chapter ? getLang("commander_10074", chapter->name) : "");
}

// Tells the price and asks first; the request is sent from the alert's callback, not by the tap on
// the button.
void WeaponSkillPanel::onClickBtnRest() const {
    showAlert(
        {.type = "WeaponSkillPanel:onClickBtnRest", .text = getLang("commander_10026", commonSettings().cost_jinbi)},
        [] { the<CommanderManager>().reqResetAllSkill(); });
}

}  // namespace ovri
