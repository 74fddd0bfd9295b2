#pragma once

#include <set>

#include "ovri/module/common/Popup.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/common/view/ContactsCell.h"

namespace ovri {

/// Picks the receivers of a mail from the legion, the recent contacts, the bookmarks or the friends, and tells their
/// names by EMAIL_SEND_ROLENAEM. It remembers its tab.
class SelectContactsAlert {
public:
    enum Tab { LEGION = 1, RECENT, BOOKMARKS, FRIENDS };

    void show();
    void hide();
    /// One of the lists has come.
    void refresh();

private:
    void showTab(int tab);
    void tickAll(bool ticked);
    void confirm() const;

    int _tab = LEGION;
    std::set<String> _ticked;
    Ref<Popup> _box;
    Ref<ListOf<ContactsCell, Contact>> _list;
    Ref<UICheckBoxButton> _all;
    Ref<UIPushButton> _ok;
};

}  // namespace ovri
