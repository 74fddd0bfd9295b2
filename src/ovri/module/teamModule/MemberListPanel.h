#pragma once

#include "ovri/module/common/TabWindow.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/teamModule/MemberCell.h"

namespace ovri {

/// The members by post and by contribution and, for chief and deputies, the applicants.
class MemberListPanel : public TabPage {
public:
    explicit MemberListPanel(Borrowed<Node> container);

    /// Turns to the list that matters most, and fetches it.
    void begin();

private:
    enum List { MEMBERS = 1, CONTRIBUTION, APPLICATIONS };

    void registerAll() override;

    void select(List list);
    void fetch() const;
    Ref<UIListView> putMembers(MemberCell::Shows shows);
    Ref<UIListView> putApplicants();
    void updatePanel();
    void checkPostChange();

    List _shown = MEMBERS;
    int _post = 0;
    Ref<UICheckBoxButtonGroup> _tabs;
    Ref<Node> _headRoom, _head;
    Ref<UIListView> _list;
    Ref<Footer> _footer;
};

}  // namespace ovri
