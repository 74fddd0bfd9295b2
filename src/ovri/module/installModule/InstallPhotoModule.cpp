/*
 * Lets the player compose an avatar in _pending and sends it when he confirms. Picks arrive as
 * events from the grids, change _pending, and then refresh both the preview and the buttons. A
 * tab's page is built on the first visit and kept until the next doLoad, and a missing page is how
 * onSelectedMenu knows a first visit. Therefore doLoad empties the pages before it selects a tab.
 */
#include "ovri/module/installModule/InstallPhotoModule.h"

#include "ovri/manager/CityWarManager.h"
#include "ovri/module/TabData.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/installModule/InstallPhotoCell.h"
#include "ovri/module/language.h"
#include "ovri/net/Proto/Option.h"
#include "widgets/UICheckBoxButtonGroup.h"
#include "widgets/UIScrollView.h"

namespace ovri {
namespace {

using Kind = TouXiangCfg::Kind;

constexpr Kind KINDS[] = {Kind::Head, Kind::Pendant, Kind::Cap, Kind::Glasses, Kind::Frame};

// Finds the field through a table of member pointers in the order of Kind, counted from
// Kind::Head. The result refers into the given avatar, so it can be assigned to and must not
// outlive it.
Int64& pieceOf(AvatarPieces& avatar, Kind kind) {
    constexpr Int64 AvatarPieces::*LAYERS[] = {&AvatarPieces::head, &AvatarPieces::pendant, &AvatarPieces::cap,
                                               &AvatarPieces::glasses, &AvatarPieces::frame};
    return avatar.*LAYERS[static_cast<int>(kind) - static_cast<int>(Kind::Head)];
}

// Needs a local copy, because pieceOf takes an avatar that it may change; the id is returned by
// value.
Int64 worn(Kind kind) {
    AvatarPieces own = ownAvatar();
    return pieceOf(own, kind);
}

/// What is left when a piece is taken off: nobody goes without a head.
Int64 bare(Kind kind) {
    return kind == Kind::Head ? worn(kind) : 0;
}

}  // namespace

void InstallPhotoModule::registerAll() {
    // A PiecePick does not say its kind, so each kind has its own event and its handler remembers
    // which one it serves.
    for (const Kind kind : KINDS)
        addEvent(pickEventOf(kind), [this, kind](const PiecePick& pick) { onPick(kind, pick); });
    addEvent<SystemOptionHeadRsp>([] { showKey("install_person_setSuc"); });
    addEvent<SystemBuyHeadInfoRsp>([this] { showBuyControls(); });
    addEvent<SystemHeadBuyRsp>([this] {
        showBuyControls();
        showKey("install_person_buySuc");
    });
    // A frame's lock is decided when the grid is built, so the office list calls for a new page.
    // If the tab has not been opened, there is nothing to renew: its first visit will read the
    // offices then.
    addEvent<CityAllOfficeListRsp>([this] {
        if (_pages.contains(Kind::Frame)) fillPage(Kind::Frame);
    });
}

void InstallPhotoModule::initUI() {
    setTitle(getLang("install_Photo_title"));
    putPreview();
    putTabs();
    putButtons();
}

// Starts over from what the player wears: only the head is pending, and the other kinds follow as
// their tabs are opened. The exchange empties _pages before the old pages are disposed of.
void InstallPhotoModule::doLoad(const LoadData& data) {
    the<InstallManager>().systemBuyHeadInfoReq();
    the<CityWarManager>().reqCityAllOfficeListReq();
    _pending = {{Kind::Head, worn(Kind::Head)}};
    for (const auto& [kind, page] : std::exchange(_pages, {})) page->dispose();
    showPreview();

    const auto* wanted = data.as<TabData>();
    // A missing TabData, or an index without a button, leads to the first tab. Buttons count from
    // 1 and the index is cast straight to a Kind, so the order of KINDS must match the values of
    // the enum.
    const int index = wanted && _tabs->getButtonAtIndex(wanted->index) ? wanted->index : 1;
    _tabs->setSelectedIndex(index);
    // Called directly, so that the page is filled without relying on the group to report the
    // selection.
    onSelectedMenu(Kind(index));
}

void InstallPhotoModule::putPreview() {
    constexpr double HEIGHT = 164, X = 96, Y = 70;
    auto plate = put<Picture>(body().top(HEIGHT + 4), {.file = "#common/bg3.png",
                                                       .insets = CELL_SCALE9_2,
                                                       .x = display::cx(),
                                                       .width = Section::WIDTH,
                                                       .height = HEIGHT,
                                                       .anchor = BOTTOM_CENTER});
    put<Picture>(plate, {.file = "image/common/install_headBg.png", .x = X, .y = Y});
    _preview = put<AvatarView>(plate, {.frameX = 1, .frameY = -6, .x = X, .y = Y});
    put<Text>(plate, {.text = getLang("install_Photo_see"),
                      .wrap = true,
                      .x = 184,
                      .y = HEIGHT / 2,
                      .width = 280,
                      .anchor = CENTER_LEFT});
    put<UIPushButton>(plate, blueKey("reset", getLang("common_10010"), [this] { onResetClick(); }))
        ->setPosition({550, HEIGHT / 2});
}

void InstallPhotoModule::putTabs() {
    auto strip = body().top(70);
    strip->setClip(Rect{0, 0, strip->width(), strip->height() - 4});
    put<Picture>(strip, {.file = "image/common/bg1_tab_title.jpg", .anchor = BOTTOM_LEFT});
    _tabs = put<UICheckBoxButtonGroup>(
        strip,
        {.name = "tab", .spacing = 4, .buttonSize = Size{120, 52}, .x = 10, .y = 7, .changed = [this](int index) {
             onSelectedMenu(Kind(index));
         }});
    for (const Kind kind : KINDS) _tabs->addButton(getLang(join("install_Photo_tab", static_cast<int>(kind))));
}

void InstallPhotoModule::putButtons() {
    // Confirming hands over the pending pieces of all kinds together, while buying concerns only
    // the piece of the current tab.
    const auto onSureClick = [this] { the<InstallManager>().wear(_pending); };
    const auto onBuyClick = [this] { the<InstallManager>().systemHeadBuyReq(_pending[_type], _type); };
    _footer = body().footer({.buttons = {goldKey("sure", getLang("research_15"), onSureClick),
                                         goldKey("buy", getLang("store_buyBtn"), onBuyClick)}});
    _price = put<Price>(_footer->buttons());
    put<Picture>(body(), {.file = "image/common/scroll_bottom.png",
                          .stretch = true,
                          .x = display::cx(),
                          .width = Section::WIDTH,
                          .anchor = BOTTOM_CENTER,
                          .z = 1});
}

// _type is set first, because fillPage and showBuyControls read it.
void InstallPhotoModule::onSelectedMenu(Kind kind) {
    _type = kind;
    if (!_pages.contains(kind)) {
        // try_emplace leaves an existing entry alone. A reset fills in every kind, also those
        // whose tabs were not opened, and the 0 that it stored must not turn back into the worn
        // piece here.
        _pending.try_emplace(kind, worn(kind));
        fillPage(kind);
    }
    for (const auto& [shown, page] : _pages) page->setVisible(shown == kind);
    showBuyControls();
}

// Serves both a first visit and a renewal: for a new kind operator[] inserts an empty reference,
// so there is nothing to dispose of.
void InstallPhotoModule::fillPage(Kind kind) {
    Ref<UIScrollView>& page = _pages[kind];
    if (page) page->dispose();
    page = put<UIScrollView>(
        body(), {.direction = Direction::Vertical, .y = 2, .width = body().width(), .height = body().height() - 6});
    // The office list can arrive while another tab is in view, and the renewed frame page must not
    // then cover it.
    page->setVisible(kind == _type);
    auto grid = make<InstallPhotoCell>(kind);
    grid->setX(display::cx());
    page->addScrollNode(grid).scrollToStart();
}

// Taking off an ornament stores 0, but taking off a head goes back to the worn one.
void InstallPhotoModule::onPick(Kind kind, const PiecePick& pick) {
    _pending[kind] = pick.putOn ? pick.id : bare(kind);
    showPreview();
    showBuyControls();
}

void InstallPhotoModule::onResetClick() {
    showKey("install_person_reset");
    // Goes through KINDS rather than _pending, so that ornaments on unopened tabs are taken off as
    // well.
    for (const Kind kind : KINDS) _pending[kind] = bare(kind);
    showPreview();
    showBuyControls();
}

// Lays the pending pieces over the worn ones. A kind that is not pending yet therefore still shows
// what the player wears.
void InstallPhotoModule::showPreview() {
    AvatarPieces pieces = ownAvatar();
    for (const auto& [kind, id] : _pending) pieceOf(pieces, kind) = id;
    _preview->show(pieces);
}

/// They concern the pick of the tab in view.
void InstallPhotoModule::showBuyControls() {
    // operator[] would insert 0 for a kind without an entry, so the tab's kind should be pending
    // before this runs.
    const Int64 id = _pending[_type];
    const bool forSale = the<InstallManager>().getCanByInfoById(id);
    // The table row is dereferenced only for a piece that can be bought. One of the two buttons is
    // visible at a time, so a piece for sale cannot be confirmed from its own tab.
    if (forSale) _price->show(row<TouXiangCfg>(id)->cost_jinbi);
    _price->setVisible(forSale);
    _footer->button("buy").setVisible(forSale);
    _footer->button("sure").setVisible(!forSale);
}

SCREEN(InstallPhotoModule)

}  // namespace ovri
