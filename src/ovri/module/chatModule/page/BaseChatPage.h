#pragma once

#include "ovri/manager/ChatManager.h"
#include "ovri/module/chatModule/page/ChatPage.h"

namespace ovri {

class UIListView;
class UIPushButton;

/// The records of a channel or a talk, the newest at the bottom. A pull at the top brings older ones. What arrives
/// while the player reads further up is counted on a key that leads to it.
class BaseChatPage : public ChatPage {
public:
    void show() override;
    void hide() override;

protected:
    /// What is read here, as ChatManager counts the unread.
    BaseChatPage(Borrowed<Node> container, Int64 unreadKey) : ChatPage(container), _unreadKey(unreadKey) {}

    virtual const ChatRecords& source() const = 0;

    void createListView();
    void onUpdateChatList(const ChatRecord& record);
    void onGotoLast();
    void clearList();

private:
    enum class End { Top, Bottom };

    void onElasticScroll(Point way);
    void loadOlder(double delay);
    void onLoadPreData();
    void addItem(const ChatRecord& record, End end);
    bool isAtNewest() const;
    void setNewCount(Int64 count);

    Int64 _unreadKey;
    Ref<UIListView> _list;
    Ref<UIPushButton> _newKey;
    Int64 _newCount = 0;
};

}  // namespace ovri
