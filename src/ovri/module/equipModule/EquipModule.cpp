/*
 * Shows the worn parts with one page for each category, and opens the boxes for composing and
 * decomposing when other windows dispatch their events. initUI builds the pages and badges, and
 * refresh then fills them. The current page index drives the dots, the worn parts and the split of
 * the side badges, so a page event simply calls refresh again.
 */
#include "ovri/module/equipModule/EquipModule.h"

#include "ovri/data/ItemTables.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/EquipManager.h"
#include "ovri/module/common/HelpButton.h"
#include "ovri/module/common/flipKeys.h"
#include "ovri/module/equipModule/PartStage.h"
#include "ovri/module/equipModule/explore.h"
#include "ovri/module/equipModule/partBoxes.h"
#include "ovri/module/screens.h"

namespace ovri {

namespace {

constexpr double FLIP_ROOM = 70, DOTS_Y = 22, GAP = 6;

// The Ref can still hold a box that has left the screen, so having a parent is tested as well.
bool isShown(const Ref<Popup>& box) {
    return box && box->parent();
}

}  // namespace

void EquipModule::registerAll() {
    addEvent(EventName::EQUIP_REFREH_EQUIPED, [this] { refresh(); });
    addEvent(EventName::EQUIP_PREVIEW, [this](const EquipPreview& work) {
        // While a box of this kind is up, a further event is dropped rather than stacking a second
        // one. The two handlers below do the same with their own boxes.
        if (!isShown(_preview)) _preview = showEquipPreviewPanel(work);
    });
    addEvent(EventName::EQUIP_BATCH, [this](const EquipBatch& batch) {
        if (!isShown(_batch)) _batch = showEquipBatchPanel(batch);
    });
    addEvent(EventName::EQUIP_DECOMPOSE_CHIP, [this](const ItemData& stack) {
        if (!isShown(_chips)) _chips = showEquipDecomposePanel(stack);
    });
}

void EquipModule::initUI() {
    setTitle(getLang("equip_title"));
    auto footer =
        body().footer({.buttons = {blueKey("fight", getLang("equip_fight"), exploreForParts),
                                   goldKey("storage", getLang("equip_storage"), [] { open("EquipStorageMod"); })}});
    _inStore = put<Badge>(footer->button("storage"), {.autoHide = true, .x = 66, .y = 24, .z = 1});
    // The strip is 2 * GAP, or 12, higher than the worn parts, which leaves a GAP above and below
    // them.
    _worn = put<EquipedPart>(body().bottom(EquipedPart::HEIGHT + 2 * GAP), {.x = display::cx(), .fromTop = GAP});
    putPages(body());
}

void EquipModule::putPages(Node& stage) {
    const Size room = stage.size();
    _pages = put<UINewPageView>(stage, {.name = "pages",
                                        .viewRect = Rect{0, 0, room.width, room.height},
                                        .totalPagesNum = PART_CATEGORIES,
                                        .circular = true});
    // Builds a page when the view asks for its category. The foot of 22 + 6 = 28 keeps the stage
    // clear of the dots.
    _pages->setdelegate([this, room](int category) {
        auto page = _pages->newItem();
        put<PartStage>(page, {.foot = DOTS_Y + GAP})->show(category, room);
        return _pages->addItem(page, category).createPage(category);
    });
    _pages->onTouch([this](const PageEvent&) { refresh(); }).reload();

    // The dots are disabled because they only mirror the page; refresh selects the right one.
    _dots = put<UICheckBoxButtonGroup>(stage, {.name = "dot",
                                               .labels = std::vector<String>(PART_CATEGORIES),
                                               .skins = CheckBoxSkins::dot(),
                                               .spacing = 12,
                                               .enabled = false,
                                               .x = room.width / 2,
                                               .y = DOTS_Y,
                                               .anchor = CENTER});
    // In a room 640 wide the spread is 285, which measured from the middle at 320 gives 35 and
    // 605. The badges below use the same two x values, so they line up with the flip keys.
    putFlipKeys(stage, _pages, {.middle = room.centre(), .spread = (room.width - FLIP_ROOM) / 2});
    const double badgeY = room.height / 2 + 48;
    _toTheLeft = put<Badge>(stage, {.autoHide = true, .x = FLIP_ROOM / 2, .y = badgeY});
    _toTheRight = put<Badge>(stage, {.autoHide = true, .x = room.width - FLIP_ROOM / 2, .y = badgeY});
    put<HelpButton>(stage, {.help = "equip_info", .boxWidth = 600, .x = room.width - 40, .fromTop = 40})
        ->setName("info");
}

void EquipModule::refresh() {
    const int shown = _pages->getCurPageIdx();
    _dots->setSelectedIndex(shown);
    _worn->updateData(shown);
    Int64 left = 0, right = 0;
    // Sums the better parts on either side of the shown page. With page 2 shown and counts of 3,
    // 1, 5 and 2 for categories 0 to 3, left is 4 and right is 2. Though the pages are circular,
    // the side goes by the category's number.
    for (const auto& [category, count] : the<EquipManager>().getBetterEquips()) {
        if (category != shown) (category < shown ? left : right) += count;
    }
    _toTheLeft->updateNum(left);
    _toTheRight->updateNum(right);
    _inStore->updateNum(std::ssize(the<EquipManager>().stored(DaoJbiaoCfg::PARTS)));
}

SCREEN(EquipModule)

}  // namespace ovri
