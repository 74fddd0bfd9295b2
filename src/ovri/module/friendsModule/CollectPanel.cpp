/*
 * Lists the player's bookmarks and lets him filter, re-mark, visit or remove them. The panel's
 * list draws its rows from FriendsManager through a source function that applies the current
 * filter on each reload. A cell keeps a copy of the bookmark it shows, and its keys send requests
 * for that copy's position. The cells change no list themselves: new data reaches them when the
 * panel is refreshed.
 */
#include "ovri/module/friendsModule/CollectPanel.h"

#include "ovri/data/WorldTables.h"
#include "ovri/manager/mapOrders.h"
#include "ovri/module/alert.h"
#include "ovri/util/WorldUtil.h"
#include "ovri/util/placeText.h"

namespace ovri {
namespace {

constexpr double ROW_HEIGHT = 128, TEXT_LEFT = 136, KEY_X = 552, FIRST_LINE = 98, SECOND_LINE = 42;

}  // namespace

CollectCell::CollectCell()
    : ListRow({.height = ROW_HEIGHT}),
      _avatar(putIcon<AvatarView>()),
      _model(putIcon<ModelView>({.width = 90, .height = 90})) {
    // Sends the whole set of marks, not just the one flipped, so it must run after the toggle has
    // changed.
    const auto save = [this] {
        the<FriendsManager>().reqFriendsCollectReq(_bookmark.pos, _marks->marks(), FriendsManager::Saving::Changed);
    };
    _name = put<Text>(*this, {.size = 20, .x = TEXT_LEFT, .y = FIRST_LINE, .width = 220});
    _place = put<Text>(*this, {.align = Align::Right, .x = KEY_X - 80, .y = FIRST_LINE, .width = 110});
    _marks = put<MarkToggles>(*this, {.x = TEXT_LEFT, .y = SECOND_LINE, .anchor = CENTER_LEFT, .flipped = save});
    put<ButtonRow>(*this, {.buttons = {blueKey("go", getLang("common_10003"), [this] { showOnMap(_bookmark.pos); })},
                           .x = KEY_X,
                           .y = 93});
    put<ButtonRow>(
        *this,
        {.buttons = {redKey("remove", getLang("common_10005"), [this] { onClickRemove(); })}, .x = KEY_X, .y = 35});
}

void CollectCell::show(const FriendsInfo& bookmark) {
    _bookmark = bookmark;
    const bool isBase = bookmark.type == MAP_PLAYER;
    // Set both ways, so that a cell which showed a base before does not keep its avatar for
    // another kind of object.
    _avatar->setVisible(isBase);
    if (isBase) _avatar->show(avatarOf(bookmark));
    _model->show(isBase ? 0 : bookmark.head);
    _name->setText(nameAndLevel(bookmark.name, bookmark.level));
    _place->setText(placeText(bookmark.pos));
    // This also lets each mark be flipped once more.
    _marks->show(BookmarkMarks::of(bookmark.wishStatus));
}

void CollectCell::onClickRemove() const {
    // The answer comes later, so the callback holds the position itself and not the cell, which
    // may show another bookmark by then.
    showAlert(
        {.type = "CollectCell.onClickRemove", .text = getLang("friend_1016", verbatim(_bookmark.name)), .today = true},
        [pos = _bookmark.pos] { the<FriendsManager>().reqFriendsDeleteCollectReq(pos); });
}

CollectPanel::CollectPanel(Borrowed<Node> window) : TabPage(window) {
    ButtonRow& filters = body().footer({})->buttons();
    for (const Filter filter :
         std::initializer_list<Filter>{{}, BookmarkMarks::ENEMY, BookmarkMarks::RESOURCE, BookmarkMarks::FRIEND}) {
        // The map grows before the name is made, so the keys are called filter1 to filter4. The
        // empty filter, for all bookmarks, comes first.
        const auto& key = _filters[filter] = put<CollectBtnCell>(filters, {.mark = filter});
        key->setName(join("filter", _filters.size()));
        key->onTouch([this, filter](const Touch&) {
            if (filter != _filter) setFilter(filter);
            return false;
        });
    }
    _list = put<ListOf<CollectCell, FriendsInfo>>(body(), {.empty = getLang("friend_noBookmark")});
    _list->source = [this] {
        std::vector<FriendsInfo> bookmarks = the<FriendsManager>().getCollectInfo();
        // Works on the local vector, so the manager keeps its full list. With no filter nothing is
        // erased.
        std::erase_if(bookmarks, [this](const FriendsInfo& each) {
            return _filter && !BookmarkMarks::of(each.wishStatus).isOn[*_filter];
        });
        return bookmarks;
    };
}

void CollectPanel::setFilter(Filter filter) {
    _filter = filter;
    // An empty filter equals only the empty key, so exactly one key is lit. The constructor lights
    // none: that waits for the first call of this method.
    for (const auto& [each, key] : _filters) key->setOn(each == filter);
    _list->reload();
}

}  // namespace ovri
