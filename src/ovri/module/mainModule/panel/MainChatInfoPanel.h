#pragma once

#include "ovri/manager/ChatManager.h"
#include "ovri/module/BasePage.h"

namespace ovri {

class Badge;
class UIRichText;

/// The newest line of chat, above the bottom bar, with the count of unread private and legion messages.
class MainChatInfoPanel : public BasePage {
public:
    explicit MainChatInfoPanel(Borrowed<Node> container);

private:
    void registerAll() override;
    void doLoad(const LoadData&) override;
    void show(const ChatRecord& record);
    void countUnread();
    void openChat() const;

    Ref<UIRichText> _line;
    Ref<Badge> _unread;
    std::optional<ChatRecord> _record;
};

}  // namespace ovri
