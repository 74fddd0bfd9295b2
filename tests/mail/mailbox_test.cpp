#include "engine/app.h"
#include "ovri/manager/LoginManager.h"
#include "ovri/manager/MailManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/TeamManager.h"
#include "ovri/module/mailModule/WriteMailData.h"
#include "ovri/module/screens.h"
#include "ovri/net/Proto/Friends.h"
#include "ovri/net/Proto/Player.h"
#include "standin/StandIn.h"
#include "tests/support/GameTest.h"

namespace ovri {
namespace {

using namespace testing;
using namespace MailCodes;

class Mailbox : public GameTest {
protected:
    void SetUp() override { login("anna"); }

    // Settles first, so that a request just caused by a tap is counted. Requests already returned
    // are not returned again.
    template <class M>
    std::vector<M> sent() {
        settle();
        return server().sent<M>();
    }
    // Typing replaces what the field held; it does not append.
    void fill(const char* field, const String& text) {
        tap(field);
        type(text);
    }
    // Tips may take a moment to appear, hence the wait of up to a second.
    bool tells(const char* tip) {
        return waitUntil([&] { return sees(tip); }, 1);
    }

    // Unread and unclaimed, so deleting it asks twice. The 1500 shows as "1.5K".
    const MailInfo parcel{.id = 9, .type = RECEIVED, .sender = "统帅部", .rewardList = {{20000002, 1500}, {7, 1}}};
};

TEST_F(Mailbox, OpensOnTheReportsOnlyIfNoMailIsUnreadAndOneOfThemIs) {
    // Each row holds mail read, report read and whether the reports come first. Unread mail wins
    // over an unread report, and with nothing unread the mails are shown.
    for (const auto [mailRead, reportRead, onReports] : {std::array<UInt16, 3>{0, 0, 0}, {1, 0, 1}, {1, 1, 0}}) {
        push(MailInfoRsp{{{.id = 1, .type = RECEIVED, .state = mailRead}}});
        push(ReportBriefRsp{{{.id = 2, .type = SCOUTING, .read = reportRead}}});
        // The window is still open from the round before and would otherwise keep its tab.
        open("MailMod", {}, IfOpen::Reload);
        settle();
        EXPECT_EQ(sees("侦察报告"), onReports == 1) << mailRead << reportRead;
    }
}

TEST_F(Mailbox, RowsTellEachKindOfDefenceAndShowNamesAsTheyAre) {
    open("MailMod");
    tap("tab3");
    for (const auto& [kind, line] :
         {std::pair<UInt16, const char*>{4, "我方基地遭到"}, {11, "海盗据点"}, {14, "城市争夺"}}) {
        // The name holds what looks like a colour code, which must show as plain text, and ends in
        // the first byte of an unfinished UTF-8 character, which must not spoil the row.
        push(ReportBriefRsp{{{.id = 2, .type = DEFENCE, .targetName = "a#ff0000b\xe4", .targetType = kind}}});
        EXPECT_TRUE(sees(line) && sees("a#ff0000b") && sees("防守成功")) << kind;
    }
}

TEST_F(Mailbox, AFullCollectionTakesNoMoreAndOffersItself) {
    ReportBriefRsp reports;
    // Ids 10 to 19 are collected, which makes ten and fills the collection; 20 is the one that
    // finds no room.
    for (Int64 id = 10; id <= 20; ++id) reports.reportList.push_back({.id = id, .collected = id < 20});
    push(reports);
    open("MailMod");
    tap("tab3");
    tap("star");
    tap("确 定");
    EXPECT_TRUE(tells("10/10"));
    close("MailMod");
    push(ReportScoutInfoRsp{{.id = 20, .type = 4}});  // as on the map
    wait(1);
    // The open report is a second way into the collection and must meet the same limit.
    for (const char* key : {"Operat", "Collect", "确 定"}) tap(key);
    EXPECT_TRUE(tells("10/10"));
    EXPECT_THAT(sent<ReportCollectReq>(), IsEmpty());
}

TEST_F(Mailbox, UntakenAttachmentsMakeDeletingAskTwice) {
    // Without an answer the mail is not deleted, so the requests alone tell what the taps did.
    silent("DelMailReq");
    for (const char* window : {"MailMod", "ReadEMailMod"}) {
        open(window, parcel);
        tap("Remove");
        tap("确 定");
        // The first confirmation only leads to the second question.
        EXPECT_THAT(sent<DelMailReq>(), IsEmpty()) << window;
        tap("确 定");
        EXPECT_THAT(sent<DelMailReq>(), SizeIs(1)) << window;
    }
}

TEST_F(Mailbox, ClaimAndDeleteWaitForTheirAnswerAndARefusalFreesThem) {
    silent("GetMailRewardReq");
    silent("DelMailReq");
    MailInfo ownDoing = parcel;
    ownDoing.oppositeId = *the<RoleManager>().getRoleId();
    open("ReadEMailMod", ownDoing);
    EXPECT_TRUE(tells("1.5K"));
    for (int round = 0; round < 2; ++round) {
        // The second "Claim" and the second pass through "Remove" come while the first requests
        // are still waiting, so they must send nothing.
        for (const char* key : {"Claim", "Claim", "Remove", "确 定", "确 定", "Remove", "确 定", "确 定"}) {
            wait(0.35);
            tap(key);
        }
        EXPECT_THAT(sent<GetMailRewardReq>(), SizeIs(1)) << round;
        EXPECT_THAT(sent<DelMailReq>(), SizeIs(1)) << round;
        // Two requests are waiting, so two refusals are needed. If one failed to free its button,
        // the next round would count no request.
        for (int refusal = 0; refusal < 2; ++refusal) push(ErrCodeNotify{10002});
    }
}

TEST_F(Mailbox, AMailRemembersThatAllWasTakenAndClosesWithItsQuestionWhenAllAreDeleted) {
    // The answer to a read request also opens the mail, so the window is closed before the next
    // step.
    push(ReadMailRsp{ONE_MAIL, {parcel}});
    close("ReadEMailMod");
    push(GetAllAttachmentRsp{});
    // Opens the mail from memory: the claim arrived while no window showed it and must have been
    // noted there.
    the<MailManager>().openMail(parcel.id);
    EXPECT_TRUE(tells("附件已领取"));
    tap("Remove");
    EXPECT_TRUE(sees("确定删除"));
    // The mail is deleted while its question is still open, and both have to go.
    push(DelMailRsp{0, ALL_RECEIVED});
    EXPECT_FALSE(isOpen("ReadEMailMod") || sees("确定删除"));
}

TEST_F(Mailbox, WritingChecksCutsAndSplitsAndARefusedMailIsKept) {
    // The blanks around the own name must not hide that the letter goes to its writer.
    open("WriteEMailMod", WriteMailData{" anna "});
    // Each row names the tip that "send" gives first, then the entry that leads on to the next
    // tip. "&" only separates names, so alone it is no receiver. A star is refused in the subject
    // but allowed in the content, and that is checked only once the content is there.
    const struct {
        const char *tip, *field;
        String typed;
    } steps[] = {{"不能给自己", "receivers", "&"},
                 {"请填写收件人", "receivers", "无名 氏&&岚&"},
                 {"请填写主题", "subject", "a*"},
                 {"请先输入内容", "content", "*" + String(300, 'x')},
                 {"主题含有", "subject", "一二三四五六七八九十一二三四五六七"}};
    for (const auto& [tip, field, typed] : steps) {
        tap("send");
        EXPECT_TRUE(tells(tip)) << tip;
        fill(field, typed);
    }
    EXPECT_THAT(sent<SendMailReq>(), IsEmpty());
    // One receiver is unknown, so the letter is refused. The second attempt must send the same
    // again from the window that stayed open. The subject is cut from 17 characters to 15, the
    // content from 301 to 300.
    for (int attempt = 0; attempt < 2; ++attempt) {
        tap("send");
        EXPECT_THAT(sent<SendMailReq>(),
                    ElementsAre(FieldsAre(ElementsAre("无名氏", "岚"), "一二三四五六七八九十一二三四五",
                                          "*" + String(299, 'x'))));
    }
}

TEST_F(Mailbox, ALateAnswerLeavesTheNextLetterOpen) {
    silent("SendMailReq");
    const auto write = [this](const char* letter) {
        open("WriteEMailMod", WriteMailData{"bert", "会合"});
        fill("content", letter);
    };
    write("八点见");
    tap("send");
    close("WriteEMailMod");
    write("带上坦克");
    // This answers the first letter, whose window is gone. The second has not been sent yet and
    // must not be closed by it.
    push(SendMailRsp{});
    EXPECT_TRUE(sees("带上坦克"));
    tap("send");
    push(SendMailRsp{});
    EXPECT_FALSE(isOpen("WriteEMailMod"));
}

TEST_F(Mailbox, ALetterWaitsForAnotherAccountWhichCanAnswerIt) {
    const Int64 anna = standIn().worlds.of("anna").roleId;
    standIn().worlds.of("bert");
    open("WriteEMailMod", WriteMailData{"bert", "会合"});
    fill("content", "八点见");
    tap("send");
    EXPECT_TRUE(tells("发送成功"));

    the<LoginManager>().backToLogin();
    wait(1);
    login("bert");
    wait(3);
    for (const char* key : {"MailIcon", "会合"}) {
        tap(key);
        wait(1);
    }
    EXPECT_TRUE(sees("八点见"));
    // The sender's role id is kept with the mail.
    EXPECT_EQ(the<MailManager>().getEMailDetailObj(the<MailManager>().getReciveEMailInfo()[0].id)->oppositeId, anna);
    tap("Write");
    fill("content", "好");
    tap("send");
    EXPECT_TRUE(tells("发送成功"));
    // Only the content was typed; receiver and subject were filled in by the reply button.
    EXPECT_THAT(sent<SendMailReq>().back(), FieldsAre(ElementsAre("anna"), "bert的回信", "好"));
}

TEST_F(Mailbox, NobodyAnswersWhatHeWroteToHisWholeLegion) {
    cue("legion", R"({"post":1})");
    settle();
    the<TeamManager>().reqCorpsSendEMailReq("今晚八点集合");
    wait(1);
    // A letter to the legion also comes back to its writer, and there it is the newest mail.
    the<MailManager>().openMail(the<MailManager>().getReciveEMailInfo()[0].id);
    EXPECT_TRUE(tells("今晚八点集合"));
    // Neither a reply nor a contact button may show on his own letter.
    EXPECT_FALSE(sees("回复") || sees("联系"));
}

TEST_F(Mailbox, ALetterOutlastsALostConnectionAndWaitsForItsReceiver) {
    open("WriteEMailMod", WriteMailData{"bert", "会合"});
    tap("content");
    // The entry is never finished, so the draft has to be saved from text still being typed.
    engine().inject(Keystroke{Keystroke::Kind::Insert, "八点"});  // he is still typing
    step();
    server().cut();
    wait(1);
    tap("yesBtn");
    // Waits for the world to close before waiting for it to open; otherwise the old world would
    // satisfy the second wait at once.
    ASSERT_TRUE(waitUntil([] { return !isOpen("World"); }) && waitUntil([] { return isOpen("World"); }, 30));
    wait(3);
    // Opening a letter to someone else neither shows the draft nor uses it up. The first letter to
    // its receiver takes it, so the next one is empty.
    for (const auto& [receiver, kept] : {std::pair("岚", false), {"bert", true}, {"bert", false}}) {
        open("WriteEMailMod", WriteMailData{receiver});
        wait(1);
        EXPECT_EQ(sees("八点"), kept) << receiver;
        EXPECT_EQ(sees("会合"), kept) << receiver;
        close("WriteEMailMod");
    }
}

TEST_F(Mailbox, ThePickerTakesAllOfItsTabByPowerAndForgetsTicksWithTheTab) {
    push(FriendsInfoRsp{.friendList = {{.id = 1, .name = "weak", .power = 1}, {.id = 2, .name = "strong", .power = 2}},
                        .collectList = {{.id = 3, .name = "base", .type = 4}, {.id = 4, .name = "mine", .type = 2}}});
    open("WriteEMailMod");
    for (const char* key : {"add", "contacts3", "all"}) tap(key);
    EXPECT_TRUE(sees("base") && !sees("mine"));
    // Changing the tab drops the tick on "base", so "all" takes just the two friends, the stronger
    // one first.
    for (const char* key : {"contacts4", "all", "choose"}) tap(key);
    EXPECT_TRUE(tells("strong&weak"));
    // The tick is lost by going to another tab and back. Choosing with nothing ticked then empties
    // the field that held both names.
    for (const char* key : {"add", "tick", "contacts3", "contacts4", "choose"}) tap(key);
    settle();
    EXPECT_FALSE(sees("strong"));
}

TEST_F(Mailbox, ContactsThatComeLateFillTheOpenPicker) {
    silent("MailRecentContactsReq");
    open("WriteEMailMod");
    for (const char* key : {"add", "contacts2"}) tap(key);
    // The tab is already open when its contacts arrive, so it must refresh itself for "tick" to
    // find a row.
    push(MailRecentContactsRsp{{{.name = "bert", .roleId = 7}}});
    for (const char* key : {"tick", "choose"}) tap(key);
    EXPECT_TRUE(tells("bert"));
}

}  // namespace
}  // namespace ovri
