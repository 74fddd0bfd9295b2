/*
 * Takes the records of one partner from ChatManager for the common list, and stops the voice
 * animation when the page unloads.
 */
#pragma once

#include "ovri/module/chatModule/page/BaseChatPage.h"

namespace ovri {

/// The private talk with one partner.
class SingleChatPage : public BaseChatPage {
public:
    SingleChatPage(Borrowed<Node> container, Int64 partnerId, const String& partnerName);

private:
    void registerAll() override;
    void doLoad(const LoadData&) override { createListView(); }
    void doUnLoad() override { the<ChatManager>().stopPlayVoiceAnm(); }
    const ChatRecords& source() const override { return the<ChatManager>().getSiLiao(_partnerId); }

    // source() and the filter in registerAll() both go by it.
    Int64 _partnerId;
};

}  // namespace ovri
