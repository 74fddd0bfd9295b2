#pragma once

#include <map>

#include "ovri/module/chatModule/ChatModData.h"
#include "ovri/module/common/BaseWindow.h"

namespace ovri {

class Badge;
class ChatInputPanel;
class ChatPage;

/// The chat window: one page at a time, the input below it, and a key for each channel with its unread count.
class ChatModule : public BaseWindow {
public:
    void dispose() override;

private:
    struct ChannelKey {
        int channel;
        Ref<UIPushButton> button;
        Ref<Badge> unread;
    };

    void registerAll() override;
    void initUI() override;
    void doLoad(const LoadData& data) override;
    void doUnLoad(const LoadData&, Unload) override;

    void createBottomBtnUI();
    void setTab(const ChatModData& wanted);
    void leavePage();
    Ref<ChatPage> makePage() const;
    void showInput();
    void onUpdateUnRead();

    ChatModData _shown;
    std::map<int, Ref<ChatPage>> _pages;
    Ref<ChatInputPanel> _input;
    std::vector<ChannelKey> _keys;
};

}  // namespace ovri
