/*
 * Shows one page of privileges per level below a status bar and a title badge. initUI() builds
 * everything, and doLoad() then turns to the page of the next level, so the pages must exist by
 * that time. The page number serves directly as the VIP level in the pages, the dots and the
 * title. Page events bring the dots and the title into line through touchListener(), while the
 * flip keys change the title by themselves through their callback.
 */
#include "ovri/module/vipModule/VipModule.h"

#include "ovri/event/EventName.h"
#include "ovri/manager/VipManager.h"
#include "ovri/module/common/flipKeys.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/language.h"
#include "ovri/module/vipModule/VipBadge.h"
#include "ovri/module/vipModule/VipStatus.h"
#include "ovri/net/Proto/Misc.h"
#include "ovri/net/Proto/Player.h"
#include "widgets/UICheckBoxButtonGroup.h"
#include "widgets/UINewPageView.h"

namespace ovri {
namespace {

constexpr double TITLE_HEIGHT = 56, DOTS_HEIGHT = 56;
constexpr double FLIP_ROOM = 66;  // beside the pages

}  // namespace

void VipModule::registerAll() {
    // Attributes change all the time, and must not turn the page that the player is reading.
    addEvent<PlayerAttrNotify>([this] { showStatus(); });
    // Both events alter the level itself, so here the page does turn, through updataData().
    addEvent({EventName::VIP_LEVEL_CHANGE, EventKey{.opcode = VipTasteExpireNotify::opcode}}, [this] { updataData(); });
}

void VipModule::initUI() {
    setTitle(getLang("vip_title"));
    _status =
        put<VipStatus>(body().top(VipStatus::HEIGHT + 8),
                       {.button = goldKey("recharge", getLang("vipRecharge_title"), [] { open("VipRechargeMod"); }),
                        .x = display::cx(),
                        .y = VipStatus::HEIGHT / 2 + 4});

    auto strip = body().top(TITLE_HEIGHT);
    put<Picture>(strip, {.file = "image/rank/rank_self_bg.jpg",
                         .stretch = true,
                         .x = display::cx(),
                         .y = TITLE_HEIGHT / 2,
                         .width = Section::WIDTH,
                         .height = TITLE_HEIGHT});
    _pageTitle = put<VipBadge>(strip, {.privilege = true, .scale = 1.2, .x = display::cx(), .y = TITLE_HEIGHT / 2});
    // Comes last, because the plate takes the height that the status and the title strip have left
    // in the body.
    putPages();
}

void VipModule::putPages() {
    const int count = the<VipManager>().getMaxLv();
    auto plate = put<Picture>(body(), {.file = "#common/bg3.png",
                                       .insets = CELL_SCALE9_2,
                                       .x = display::cx(),
                                       .y = 6,
                                       .width = Section::WIDTH,
                                       .height = body().height() - 10,
                                       .anchor = BOTTOM_CENTER});
    const Size room = plate->size();
    // The view keeps 66 clear on either side for the flip keys and 56 below for the dots.
    _pages = put<UINewPageView>(
        plate, {.name = "pages",
                .viewRect = Rect{FLIP_ROOM, DOTS_HEIGHT, room.width - 2 * FLIP_ROOM, room.height - DOTS_HEIGHT},
                .totalPagesNum = count});
    // Set before reload(), so that the view has its page maker when it loads.
    _pages->setdelegate([this](int level) { return makePage(level); });
    // Also after a tap on the page, which ends a flip without a change.
    _pages->onTouch([this](const PageEvent& event) { touchListener(event.pageIdx); });
    _pages->reload();

    // Disabled, since the dots only display the page: touchListener() moves them, not the player.
    _dots = put<UICheckBoxButtonGroup>(plate, {.name = "dot",
                                               .labels = std::vector<String>(count),
                                               .skins = CheckBoxSkins::dot(),
                                               .spacing = 12,
                                               .enabled = false,
                                               .x = room.width / 2,
                                               .y = DOTS_HEIGHT / 2,
                                               .anchor = CENTER});
    // The spread is the distance from the plate's centre to the middle of a side strip: for a
    // plate 600 wide, (600 - 66) / 2 = 267, which is 33 from the edge.
    putFlipKeys(plate, _pages,
                {.middle = room.centre(), .spread = (room.width - FLIP_ROOM) / 2, .turning = [this](int level) {
                     _pageTitle->setLevel(level);
                 }});
}

Ref<Node> VipModule::makePage(int level) {
    constexpr double MARGIN = 24;
    auto item = _pages->newItem();
    // A level without a configuration still gets its page, only without text, so the numbering has
    // no gaps. The spacing grows with the page: a height of 850 gives 850 / 17 - 25 = 25.
    if (auto* privileges = the<VipManager>().getVipCfg(level)) {
        // The lines spread over the page at any height of screen.
        put<UIRichText>(item, {.text = privileges->dec,
                               .size = 22,
                               .space = std::floor(item->height() / 17) - 25,
                               .x = MARGIN / 2,
                               .fromTop = MARGIN / 2,
                               .width = item->width() - MARGIN,
                               .anchor = TOP_LEFT});
    }
    return _pages->addItem(item, level).createPage(level);
}

void VipModule::showStatus() {
    _status->refresh();
    // At the highest level there is nothing left to buy, so the recharge button goes; it returns
    // if a later refresh finds the level lower.
    _status->button().setVisible(!the<VipManager>().isMyVipMax());
}

/// Goes to the page of the next level.
void VipModule::updataData() {
    showStatus();
    _pages->gotoPage(the<VipManager>().nextLevel());
}

void VipModule::touchListener(int page) {
    _dots->setSelectedIndex(page);
    // Repeats what the flip keys may have set already, and covers the page changes that did not
    // come from them.
    _pageTitle->setLevel(page);
}

SCREEN(VipModule)

}  // namespace ovri
