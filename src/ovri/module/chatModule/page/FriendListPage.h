#pragma once

#include "ovri/module/chatModule/page/ChatPage.h"

namespace ovri {

class UIListView;

/// The player's friends, to begin a talk with one.
class FriendListPage : public ChatPage {
public:
    explicit FriendListPage(Borrowed<Node> container);

private:
    void registerAll() override;
    void doLoad(const LoadData&) override;
    void onGotoSingleChat(Int64 id, const String& name);

    Ref<UIListView> _list;
};

}  // namespace ovri
