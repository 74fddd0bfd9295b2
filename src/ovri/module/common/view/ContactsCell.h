#pragma once

#include "ovri/module/common/AvatarView.h"
#include "ovri/module/common/layout/ListRow.h"
#include "widgets/UICheckBoxButton.h"

namespace ovri {

/// Another player, in a list from which some are picked.
struct Contact {
    Int64 roleId = 0;
    String name;
    Int64 head = 0;
    int level = 0;
    std::optional<Int64> power;
};

/// A contact with a tick box. Cells are reused, so the list's owner remembers who is ticked.
class ContactsCell : public ListRow {
public:
    using Ticked = std::function<void(const Contact&, bool)>;

    ContactsCell(double width, Ticked ticked);
    void show(const Contact& contact, bool ticked);

private:
    Contact _contact;
    Ref<AvatarView> _avatar = putIcon<AvatarView>({.side = 76});
    Ref<UICheckBoxButton> _box;
};

}  // namespace ovri
