#pragma once

#include "ovri/manager/FriendsManager.h"
#include "ovri/module/common/layout/ButtonRow.h"
#include "ovri/module/common/view/portrait.h"

// What the windows of friends and bookmarks share.

namespace ovri {

/// Of a FriendsInfo or a MapViewData.
AvatarPieces avatarOf(const auto& player) {
    return {.head = player.head, .frame = player.touBianKuang, .cap = player.maoZi, .glasses = player.yanJing};
}

String nameAndLevel(const String& name, Int64 level);

/// The picture of a mark, or with none that of all marks; grey while it is off.
class CollectBtnCell : public Node {
public:
    struct Options {
        std::optional<BookmarkMarks::Mark> mark;
        PLACE
    };

    explicit CollectBtnCell(const Options& options);

    void setOn(bool on);

private:
    Ref<Picture> _picture;
};

/// The three marks of a bookmark, each flipped by a tap.
class MarkToggles : public ButtonRow {
public:
    struct Options {
        PLACE
        Callback flipped;  // with it, each mark can be flipped only once until the next show()
    };

    explicit MarkToggles(const Options& options);

    void show(BookmarkMarks marks);
    BookmarkMarks marks() const { return _marks; }

private:
    void flip(BookmarkMarks::Mark mark);

    Callback _flipped;
    BookmarkMarks _marks, _spent;
    std::array<Ref<CollectBtnCell>, BookmarkMarks::COUNT> _toggles;
};

}  // namespace ovri
