/*
 * Holds the three tabs of friends, blessings and bookmarks and decides which opens first. doLoad()
 * opens a tab from the data at hand and requests fresh lists; when they arrive, the choice may be
 * made again.
 */
#include "ovri/module/friendsModule/FriendsModule.h"

#include "ovri/module/TabData.h"
#include "ovri/module/friendsModule/CollectPanel.h"
#include "ovri/module/friendsModule/FriendsPanel.h"

namespace ovri {
namespace {

// Counted from 1 in the order of the addTab() calls, which leaves 0 free to mean no tab in
// _openedOn.
enum { FRIENDS = 1, BLESSINGS, BOOKMARKS };

}  // namespace

void FriendsModule::registerAll() {
    refreshOn<FriendsAddRsp, FriendsDeleteRsp, FriendsWishRsp, FriendsGetWishRsp, FriendsCollectRsp,
              FriendsDeleteCollectRsp, FriendsZeroRefreshNotify>();
    // It comes at any time, when a search may stand on the friends' page.
    addEvent<FriendsWishNotify>([this] {
        if (selectedIndex() == BLESSINGS) page(BLESSINGS)->refresh();
    });
    // The fresh lists may call for another tab, unless the player has chosen one meanwhile.
    addEvent<FriendsInfoRsp>([this] {
        // If the window opened on 1 and 1 is still selected, the choice is repeated and may now
        // give 2. If the player has gone to 3, that page is refreshed instead. The exchange leaves
        // 0, so later replies only refresh.
        if (std::exchange(_openedOn, 0) == selectedIndex()) return openFirstTab();
        page(selectedIndex())->refresh();
    });
}

void FriendsModule::initUI() {
    setTitle(getLang("friend_1001"));
    addTab(getLang("friend_1002"), [this] { return makePage<FriendsPanel>(BlessingCell::Kind::Friend); });
    addTab(getLang("friend_1003"), [this] { return makePage<FriendsPanel>(BlessingCell::Kind::Blessing); });
    addTab(getLang("friend_1004"), [this] { return makePage<CollectPanel>(); });
}

void FriendsModule::doLoad(const LoadData& data) {
    const auto* tab = data.as<TabData>();
    // Set on every load, so a tab asked for last time does not linger.
    _wanted = tab ? std::optional(tab->index) : std::nullopt;
    openFirstTab();
    _openedOn = selectedIndex();
    setUnread(BLESSINGS, the<FriendsManager>().getHasWishNum());
    the<FriendsManager>().reqGetFriendsInfo();
}

void FriendsModule::openFirstTab() {
    openTab(_wanted.value_or(the<FriendsManager>().getHasWishNum() > 0 ? BLESSINGS : FRIENDS));
}

void FriendsModule::onSelectedTabFun(int index) {
    // Each visit starts with all bookmarks. The cast relies on initUI() adding the CollectPanel
    // third.
    if (index == BOOKMARKS) static_cast<CollectPanel*>(page(index))->setFilter({});
}

SCREEN(FriendsModule)

}  // namespace ovri
