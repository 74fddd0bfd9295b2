#pragma once

#include "ovri/module/chatModule/page/ChatPage.h"

namespace ovri {

class UIListView;

/// The partners of private talks, those with unread words first, and the way to the friends.
class SingleChatListPage : public ChatPage {
public:
    explicit SingleChatListPage(Borrowed<Node> container);

    void show() override;

private:
    void registerAll() override;

    Ref<UIListView> _list;
};

}  // namespace ovri
