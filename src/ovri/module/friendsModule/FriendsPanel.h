#pragma once

#include "ovri/module/common/TabWindow.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/friendsModule/contactViews.h"
#include "widgets/TextEntry.h"

namespace ovri {

/// A friend, a blessing that he has sent, or a player who was searched for.
class BlessingCell : public ListRow {
public:
    enum class Kind { Friend, Blessing, Found };

    BlessingCell();

    void show(const FriendsInfo& player, Kind kind);

private:
    void onKey() const;

    Int64 _id = 0;
    Kind _kind = Kind::Friend;
    Ref<AvatarView> _avatar;
};

/// The list of friends with the search above it, or that of today's blessings.
class FriendsPanel : public TabPage {
public:
    FriendsPanel(Borrowed<Node> window, BlessingCell::Kind kind);

    /// Also ends the search.
    void refresh() override;

private:
    void registerAll() override;
    void putSearch();
    void search() const;
    void serveAll() const;
    bool showsFriends() const { return _kind == BlessingCell::Kind::Friend; }
    const std::vector<FriendsInfo>& players() const;

    BlessingCell::Kind _kind;
    std::optional<FriendsInfo> _found;
    Ref<TextEntry> _searchInput;
    Ref<Footer> _footer;
    Ref<ListOf<BlessingCell, FriendsInfo>> _list;
};

}  // namespace ovri
