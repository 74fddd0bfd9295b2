#pragma once

#include "ovri/module/common/ModelView.h"
#include "ovri/module/common/TabWindow.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/friendsModule/contactViews.h"

namespace ovri {

/// A bookmark: what stands there, its marks, and keys to go there and to remove it.
class CollectCell : public ListRow {
public:
    CollectCell();

    void show(const FriendsInfo& bookmark);

private:
    void onClickRemove() const;

    FriendsInfo _bookmark;
    Ref<AvatarView> _avatar;
    Ref<ModelView> _model;
    Ref<Text> _name, _place;
    Ref<MarkToggles> _marks;
};

/// The bookmarks, all of them or those with one mark.
class CollectPanel : public TabPage {
public:
    using Filter = std::optional<BookmarkMarks::Mark>;

    explicit CollectPanel(Borrowed<Node> window);

    void refresh() override { _list->reload(Keep::Place); }
    void setFilter(Filter filter);

private:
    Filter _filter;
    std::map<Filter, Ref<CollectBtnCell>> _filters;
    Ref<ListOf<CollectCell, FriendsInfo>> _list;
};

}  // namespace ovri
