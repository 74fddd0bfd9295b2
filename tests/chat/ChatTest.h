/*
 * Gives the chat tests a logged-in player, builds the notifications a chat server would push, and
 * turns what the client made of them into plain strings that can be compared. The client lists
 * pushed words with a delay, so hear and hearMany wait before they return. Helpers that need the
 * player's own id work once SetUp has logged in.
 */
#pragma once

#include "ovri/manager/ChatManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/common/chatText.h"
#include "ovri/net/Proto/Chat.h"
#include "standin/StandIn.h"
#include "tests/support/GameTest.h"

namespace ovri {

/// A player in his base, with a stranger to hear from.
class ChatTest : public GameTest {
protected:
    static constexpr Int64 WOLF = 100001;
    using enum ChatChannel;

    void SetUp() override {
        login("anna");
        wait(4);
    }

    // Gives the tip 0.3 s to turn up; false means that it did not in that time.
    bool isTold(std::string_view tip) {
        return waitUntil([&] { return sees(tip); }, 0.3);
    }

    static ChatManager& chat() { return the<ChatManager>(); }
    static Int64 ownId() { return the<RoleManager>().getRoleId().value(); }
    GameServer& chatServer() { return standIn().chat; }

    // A private word is addressed to the player; elsewhere toId is 0. The name is made from the
    // id, so 100001 becomes 狼100001.
    static ChatNotify words(ChatChannel channel, String text, Int64 sender = WOLF, UInt32 time = 0) {
        return {.channel = static_cast<UInt16>(channel),
                .senderInfo = {.playerId = sender, .level = 9, .name = join("狼", sender), .headerId = 1001},
                .contentInfo = {std::move(text), time},
                .toId = channel == Private ? ownId() : 0};
    }

    /// It is listed by the time this returns.
    void hear(const auto& said) {
        chatServer().push(said);
        wait(0.3);
    }

    /// "第1" to that count, all in one go.
    void hearMany(ChatChannel channel, int last, int first = 1) {
        // The client lists a burst one word after another, so the wait grows by 0.1 s for each
        // word after the first: 31 words take 3.3 s.
        for (int number = first; number <= last; ++number) chatServer().push(words(channel, join("第", number)));
        wait(0.3 + 0.1 * (last - first));
    }

    static std::vector<String> messagesOf(const ChatRecords& records) {
        std::vector<String> messages;
        for (const ChatRecord& record : records) messages.push_back(record.contentInfo.msg);
        return messages;
    }

    /// Links in square brackets, pictures in braces.
    static String written(const RichElements& elements) {
        String text;
        // Elements that are neither text nor image leave no trace in the result.
        for (const RichElement& element : elements) {
            if (auto* run = std::get_if<RichTextRun>(&element))
                text += run->touchable ? "[" + run->text + "]" : run->text;
            if (auto* image = std::get_if<RichImage>(&element)) text += "{" + image->file + "}";
        }
        return text;
    }
};

}  // namespace ovri
