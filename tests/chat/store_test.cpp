/*
 * Checks what the chat manager keeps: listed words, unread counts, talks by partner, and the
 * history that outlives a restart or a change of role. Incoming words are counted at once but pass
 * through a queue into the lists. Private talks reach storage with a delay, which is why tests
 * wait 11 s or more before they look there or restart.
 */
#include "engine/digest.h"
#include "engine/files.h"
#include "engine/storage.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/LoginManager.h"
#include "ovri/net/Proto/Corps.h"
#include "tests/chat/ChatTest.h"

namespace ovri {
namespace {

using namespace testing;

struct ChatStore : ChatTest {
    void restart() {
        shutDown();
        login("anna");
    }
};

TEST_F(ChatStore, ABurstIsCountedAtOnceAndListedOneByOne) {
    for (const char* text : {"一", "二", "三"}) chatServer().push(words(World, text));
    // Stops at the first listed word, when the other two are counted but still queued.
    ASSERT_TRUE(waitUntil([] { return !chat().getChatList(World).empty(); }));
    EXPECT_EQ(chat().getUnRead(World), 3);
    EXPECT_THAT(chat().getChatList(World), SizeIs(1));
    wait(0.25);
    EXPECT_THAT(messagesOf(chat().getChatList(World)), ElementsAre("一", "二", "三"));
}

TEST_F(ChatStore, AFloodIsOverSoonAndCostsNoPrivateWord) {
    chatServer().push(words(World, "开始"));
    // Every tenth word is private and from a sender of its own, which makes 200. At the 0.1 s a
    // word that hearMany reckons with, the flood would take 200 s, but it has to be through after
    // 11.
    for (int number = 1; number <= 2000; ++number)
        chatServer().push(number % 10 ? words(World, join(number)) : words(Private, "密", WOLF + number));
    chatServer().push(words(Legion, "结束"));
    wait(11);
    EXPECT_THAT(chat().getSiLiaoList(), SizeIs(200));
    EXPECT_EQ(chat().getLoginLastChat()->contentInfo.msg, "结束");
}

TEST_F(ChatStore, UnreadWordsAreCountedByPartnerExceptWhereThePlayerReads) {
    for (const Int64 sender : {WOLF, WOLF + 1, WOLF + 1}) hear(words(Private, "在吗", sender));
    hear(words(World, "喂"));
    hear(words(ChatChannel(4), "别处"));
    EXPECT_EQ(chat().getUnRead(Private), 3);
    EXPECT_EQ(chat().getUnRead(4), 0);
    EXPECT_EQ(chat().getLoginLastChat()->contentInfo.msg, "别处");

    // The partner with two unread words is expected first, then the two with one each, time 50
    // before time 0.
    hear(words(Private, "新", WOLF + 2, 50));
    std::vector<Int64> order;
    for (const PrivateTalk& talk : chat().getSiLiaoList()) order.push_back(talk.chatData.senderInfo.playerId);
    EXPECT_THAT(order, ElementsAre(WOLF + 1, WOLF + 2, WOLF));

    // Takes away that partner's two of four unread words, and his next one is not counted either,
    // which leaves 2.
    chat().stopUnRead(WOLF + 1);
    hear(words(Private, "还在吗", WOLF + 1));
    EXPECT_EQ(chat().getUnRead(Private), 2);
    EXPECT_EQ(chat().getUnRead(World), 1);
}

TEST_F(ChatStore, WhatWasMissedIsListedByTimeAndAnnouncedOnce) {
    int announced = 0;
    ear().addEvent(ChatManager::ADDED.of(1), [&] { ++announced; });
    const ChatPlayerInfo wolf = words(Private, "").senderInfo;
    // Texts and voice clips come in separate lists; merged by time, the clip from 10 precedes the
    // text from 12 and shows as an empty message.
    hear(ChatOfflineNotify{1, {{0, wolf, {"后", 12}}}, ownId(), {{0, wolf, {.voiceId = 5, .sendTime = 10}}}});
    EXPECT_THAT(messagesOf(chat().getSiLiao(WOLF)), ElementsAre("", "后"));
    EXPECT_EQ(announced, 1);
    EXPECT_EQ(chat().getUnRead(Private), 0);
}

TEST_F(ChatStore, OnlyAFirstTagThatIsAShownNoticeGoesToTheNoticeLine) {
    std::vector<Int64> raised;
    ear().addEvent(EventName::CHAT_SHOW_NOTICE, [&](const NoticePost& notice) { raised.push_back(notice.id); });
    // The first text raises 99 and the second 7, though a word precedes its tag. Notice 5 is not
    // one for this line, the fourth text begins with another tag, and the last tag is not closed.
    for (const char* text : {"<g>99#0#好</g>", "看<g>7#1#岚#6</g>", "<g>5#3</g>", "<s>a</s><g>99#0#好</g>", "<g>99"})
        hear(words(World, text));
    EXPECT_THAT(raised, ElementsAre(99, 7));
}

TEST_F(ChatStore, LeavingTheLegionForgetsItsWordsAlsoThoseThatWait) {
    for (int i = 0; i < 10; ++i) chatServer().push(words(Legion, "机密"));
    // By now some of the ten are listed and the rest still queued, so both have to go.
    wait(0.3);
    push(CorpsKickoutNotify{});
    wait(1);
    EXPECT_THAT(chat().getChatList(Legion), IsEmpty());
    EXPECT_EQ(chat().getUnRead(Legion), 0);
}

TEST_F(ChatStore, AChatServerThatRestartsIsFoundAgain) {
    chatServer().cut();
    wait(31);
    hear(words(World, "我回来了"));
    EXPECT_THAT(messagesOf(chat().getChatList(World)), ElementsAre("我回来了"));
    EXPECT_EQ(chatServer().clientCount(), 1);
}

TEST_F(ChatStore, ASecondPortAnswerLeavesOneConnection) {
    chat().reqChatServerInfo();
    wait(1);
    // A second connection would deliver this word twice.
    hear(words(World, "一次"));
    EXPECT_THAT(chat().getChatList(World), SizeIs(1));
    EXPECT_EQ(chatServer().clientCount(), 1);
}

TEST_F(ChatStore, TalksOutliveARestartWithoutTheOldestOfTooMany) {
    // The length has to be given because the text contains a zero byte; the other characters are
    // hard on quoting, braces and UTF-8.
    const String odd("\"\\\n]}\0\xff", 7);
    for (UInt32 i = 0; i < 12; ++i) chatServer().push(words(Private, odd, WOLF + i, 100 + i));
    hear(ChatVoiceNotify{1, words(Private, "", WOLF + 1).senderInfo, {8, odd, 4, 200}, ownId()});
    chat().sendWordMsg(Private, "你好", WOLF + 2, "老狼");
    wait(12);
    restart();

    // Of twelve partners the one with the oldest last word, WOLF at 100, is dropped.
    EXPECT_THAT(chat().getSiLiaoList(), SizeIs(11));
    EXPECT_THAT(chat().getSiLiao(WOLF), IsEmpty());
    EXPECT_THAT(chat().getSiLiao(WOLF + 1).at(1).contentInfo, FieldsAre("", 200, Optional(8), odd, 4));
    EXPECT_THAT(messagesOf(chat().getSiLiao(WOLF + 2)), ElementsAre(odd, "你好"));
    EXPECT_EQ(chat().getSiLiao(WOLF + 2).at(1).toRoleName, "老狼");
    EXPECT_NE(chat().getPlayerInfo(WOLF + 3), nullptr);
}

TEST_F(ChatStore, TheLastWordsBeforeALogoutAreKeptForThatRoleAlone) {
    hear(words(Private, "再见"));
    // The logout comes long before the delayed save, and the 11 s after it let a pending save fall
    // due with nobody logged in.
    the<LoginManager>().backToLogin();
    wait(11);
    login("bert");
    EXPECT_THAT(chat().getSiLiaoList(), IsEmpty());
    the<LoginManager>().backToLogin();
    wait(2);
    login("anna");
    EXPECT_THAT(messagesOf(chat().getSiLiao(WOLF)), ElementsAre("再见"));
}

TEST_F(ChatStore, ADamagedHistoryStartsEmpty) {
    const String key = join("127.0.0.1", ownId(), "Siliao");
    hear(words(Private, "好"));
    wait(11);
    const String whole = Storage(files()).getText(key);  // what a crash would leave
    ASSERT_THAT(whole, Not(IsEmpty()));
    // The first is cut off in the middle; the second is whole Base64 around a table of the wrong
    // shape.
    for (const String& damaged :
         {whole.substr(0, whole.size() / 2), toBase64("{[7] = {},[8] = {[1] = 3,},[9] = 1,}")}) {
        storage().setText(key, damaged);
        restart();
        EXPECT_THAT(chat().getSiLiaoList(), IsEmpty());
    }
}

TEST_F(ChatStore, TheStandInKeepsPrivateWordsForAnAccountThatIsAway) {
    // Both ids are taken before the change of role, as ownId follows whoever is logged in.
    const Int64 anna = ownId(), bert = standIn().worlds.of("bert").roleId;
    chat().sendWordMsg(Private, "回头见", bert, "bert");
    wait(0.5);
    the<LoginManager>().backToLogin();
    wait(2);
    login("bert");
    EXPECT_THAT(messagesOf(chat().getSiLiao(anna)), ElementsAre("回头见"));
}

}  // namespace
}  // namespace ovri
