/*
 * One panel class serves both the friends' page and the blessings' page, told apart by _kind. Its
 * list shows the manager's players, or the single player found by a search while _found is set.
 * Rows and footer send requests through FriendsManager, and refresh() draws the outcome. Only the
 * friends' page has the search, and so a _searchInput.
 */
#include "ovri/module/friendsModule/FriendsPanel.h"

#include "ovri/module/common/Decor.h"
#include "ovri/util/Colours.h"
#include "ovri/util/NumberFormat.h"

namespace ovri {
namespace {

using Whom = FriendsManager::Whom;

FriendsManager& friends() {
    return the<FriendsManager>();
}

}  // namespace

BlessingCell::BlessingCell()
    : ListRow({.button = blueKey("serve", getLang("friend_1023"), [this] { onKey(); }),
               .height = 116,
               .tapped = [this] { friends().reqFriendsLookReq(_id); }}),
      _avatar(putIcon<AvatarView>()) {}

void BlessingCell::show(const FriendsInfo& player, Kind kind) {
    _id = player.id;
    _kind = kind;
    _avatar->show(avatarOf(player));
    setTitle(nameAndLevel(player.name, player.level));
    setDetail(getLang("rank_self_1") + getLang("common_10022") + shortNumber(static_cast<double>(player.power)));

    // A found player counts as done when he is a friend already. For the other kinds, any
    // wishStatus but OPEN means done.
    const bool isDone =
        kind == Kind::Found ? friends().isMyFriends(_id) != nullptr : player.wishStatus != FriendsManager::OPEN;
    const auto [toDo, done] = kind == Kind::Friend     ? std::pair("friend_1005", "friend_1006")
                              : kind == Kind::Blessing ? std::pair("common_10001", "common_10002")
                                                       : std::pair("friend_1023", "friend_1030");
    button().setButtonLabelString(getLang(isDone ? done : toDo));
    button().setGray(isDone);
}

// Must match the kinds in show(), which give the key its label.
void BlessingCell::onKey() const {
    switch (_kind) {
        case Kind::Friend: return friends().reqFriendsWishReq(Whom::One, _id);
        case Kind::Blessing: return friends().reqFriendsGetWishReq(Whom::One, _id);
        case Kind::Found: friends().tryToAdd(_id);
    }
}

FriendsPanel::FriendsPanel(Borrowed<Node> window, BlessingCell::Kind kind) : TabPage(window), _kind(kind) {
    // The two notes start empty and are filled by refresh().
    _footer = body().footer(
        {.notes = {"", ""},
         .buttons = {goldKey("all", getLang(showsFriends() ? "friend_1011" : "friend_1012"), [this] { serveAll(); })}});
    if (showsFriends()) putSearch();
    _list = put<ListOf<BlessingCell, FriendsInfo>>(
        body(), {.empty = getLang(showsFriends() ? "friend_none" : "friend_noBlessing")});
    // A search result takes the place of the whole list, as a list of one.
    _list->source = [this] { return _found ? std::vector{*_found} : players(); };
    _list->fill = [this](BlessingCell& cell, const FriendsInfo& player) {
        // While _found is set, the row gets the Found kind, so its key adds the player instead of
        // sending a blessing.
        cell.show(player, _found ? BlessingCell::Kind::Found : _kind);
    };
}

void FriendsPanel::putSearch() {
    constexpr double HEIGHT = 80, RIM = 5;
    const auto strip = body().top(HEIGHT + ListRow::GAP);
    putPlate(strip, {ListRow::WIDTH, HEIGHT - RIM})->setPosition({RIM, ListRow::GAP});
    const auto line = put<ButtonRow>(strip, {.gap = 10, .x = strip->width() / 2, .y = HEIGHT / 2 + 1});
    _searchInput = put<TextEntry>(line, {.name = "searchInput",
                                         .placeholder = getLang("friend_1013"),
                                         .width = 300,
                                         .clean = [](const String& name) { return String(trimmed(name)); }});
    // Clearing needs no code of its own, since refresh() drops the result and empties the entry.
    put<UIPushButton>(line, redKey("clear", getLang("friend_clear"), [this] { refresh(); }));
    put<UIPushButton>(line, blueKey("search", getLang("friend_search"), [this] { search(); }));
}

void FriendsPanel::registerAll() {
    addEvent<FriendsSearchRsp>([this](FriendsSearchRsp& reply) {
        // The blessings' panel is of the same class and would otherwise show the found player in
        // place of its blessings.
        if (!showsFriends()) return;
        _found = reply.info;
        // Reloads the list only, because refresh() would throw away the result just stored.
        _list->reload();
    });
}

const std::vector<FriendsInfo>& FriendsPanel::players() const {
    return showsFriends() ? friends().getFriendsInfo() : friends().getWishInfo();
}

void FriendsPanel::refresh() {
    _found.reset();
    // Null on the blessings' page, where putSearch() was not called.
    if (_searchInput) _searchInput->setText("");
    _footer->setNotes({showsFriends() ? getLang("friend_1009", friends().getFriendsNum())
                                      : getLang("friend_1014", friends().getTotalWishNum()),
                       coloured(getLang("friend_1010"), Text::BAD.colour)});
    // Counts over players(), the full list. With no entry left OPEN, there is nothing for the key
    // to serve and it turns grey.
    _footer->button("all").setGray(std::ranges::count(players(), FriendsManager::OPEN, &FriendsInfo::wishStatus) == 0);
    _list->reload(Keep::Place);
}

void FriendsPanel::search() const {
    const String name = _searchInput->getText();
    // An empty name gets a hint and sends no request.
    if (name.empty()) return showKey("friend_1015");
    friends().reqFriendsSearch(name);
}

void FriendsPanel::serveAll() const {
    if (showsFriends()) return friends().reqFriendsWishReq(Whom::All);
    friends().reqFriendsGetWishReq(Whom::All);
}

}  // namespace ovri
