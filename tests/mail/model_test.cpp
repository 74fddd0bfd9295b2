#include "ovri/manager/ArmoryManager.h"
#include "ovri/manager/LoginManager.h"
#include "ovri/manager/MailManager.h"
#include "ovri/module/screens.h"
#include "tests/support/GameTest.h"

namespace ovri {
namespace {

using namespace testing;
using namespace MailCodes;

// Takes any list whose entries have an id and keeps its order, so tests can check sorting by ids
// alone.
std::vector<Int64> idsOf(const auto& briefs) {
    std::vector<Int64> ids;
    for (const auto& brief : briefs) ids.push_back(brief.id);
    return ids;
}

class MailModel : public GameTest {
protected:
    void SetUp() override { login("anna"); }
    static MailManager& mail() { return the<MailManager>(); }
};

TEST_F(MailModel, MailsAreListedNewestFirstAndOnlyReceivedOnesCountAsUnread) {
    push(ReportBriefRsp{});
    push(MailInfoRsp{{{.id = 1, .type = RECEIVED, .sendTime = 50},
                      {.id = 2, .type = RECEIVED, .state = 1, .sendTime = 40},
                      {.id = 3, .type = SENT},
                      {.id = 4, .type = 9}}});
    // Mail 5 has the same time as mail 2, and the higher id goes first: 1, 5, 2. Mail 4 is of an
    // unknown type and joins no list.
    push(MailInfoNotify{{{.id = 5, .type = RECEIVED, .sendTime = 40}}});
    EXPECT_THAT(idsOf(mail().getReciveEMailInfo()), ElementsAre(1, 5, 2));
    // A sent mail counts as read even if it arrives without that state, so only 1 and 5 are
    // unread.
    EXPECT_THAT(mail().getSendEMailInfo(), ElementsAre(Field(&MailBrief::state, 1)));
    EXPECT_EQ(mail().getEMailWDtotal(), 2);

    // An answer without a mail changes nothing and opens no window.
    push(ReadMailRsp{.type = ONE_MAIL});
    EXPECT_EQ(mail().getEMailWDtotal(), 2);
    push(ReadMailRsp{.type = ALL_RECEIVED});
    EXPECT_EQ(mail().getEMailWDtotal(), 0);
    EXPECT_FALSE(isOpen("ReadEMailMod"));

    // There is no mail 77; an unknown id must not disturb the deletion of 5.
    push(MailDelNotify{{5, 77}});
    push(DelMailRsp{0, ALL_SENT});
    EXPECT_THAT(idsOf(mail().getReciveEMailInfo()), ElementsAre(1, 2));
    EXPECT_EQ(mail().getSendTotal(), 0);
}

TEST_F(MailModel, ReportsAreDeletedByIdByCollectionOrAll) {
    push(ReportBriefRsp{{{.id = 10, .collected = 1}, {.id = 11}, {.id = 12}, {.id = 13, .sendTime = 9}}});
    // Report 15 is added and deleted by the same notice and must end up deleted. Report 13 leads
    // by its time; the others have none and follow by falling id.
    push(ReportBriefNotify{{{.id = 14}, {.id = 15}}, {15, 11}});
    EXPECT_THAT(idsOf(mail().getAllReportInfo()), ElementsAre(13, 14, 12, 10));
    push(ReportCollectRsp{14, 1});
    EXPECT_THAT(idsOf(mail().getAllCollectedInfo()), ElementsAre(14, 10));
    push(ReportDeleteRsp{ALL_COLLECTED});
    EXPECT_THAT(idsOf(mail().getAllReportInfo()), ElementsAre(13, 12));
    // Deleting all reports takes the collected ones too, so one is collected first.
    push(ReportCollectRsp{12, 1});
    push(ReportDeleteRsp{ALL_REPORTS});
    EXPECT_EQ(mail().getReportTotal(), 0);

    // Ids 0 and 1 are never sent as a report to delete; only 2 goes out.
    for (const Int64 id : {0, 1, 2}) mail().reqDeleteReport(id);
    settle();
    EXPECT_THAT(server().sent<ReportDeleteReq>(), ElementsAre(Field(&ReportDeleteReq::id, 2)));
}

TEST_F(MailModel, AReportIsAskedForOnceAndThenOpensFromMemory) {
    silent("ReportInfoReq");
    push(ReportBriefRsp{{{.id = 10, .type = SCOUTING}}});
    open("MailMod");
    tap("tab3");
    tap("envelope");
    // The first request is still unanswered, so the second tap must not ask again.
    tap("envelope");
    settle();
    EXPECT_THAT(server().sent<ReportInfoReq>(), SizeIs(1));

    // A shared report with the same id is shown but neither stored nor taken as the reading of
    // one's own.
    push(ReportShareScoutInfoRsp{{.id = 10, .pos = 5005}});
    EXPECT_EQ(mail().getReportWDnum(), 1);
    EXPECT_FALSE(mail().getSpyReportIdObj(10));
    close("SpyMailMod");
    // The player's own report marks the entry read, is kept for later and is found by its position
    // in the armory too.
    push(ReportScoutInfoRsp{{.id = 10, .pos = 5005, .sendTime = static_cast<UInt32>(serverTime())}});
    EXPECT_EQ(mail().getReportWDnum(), 0);
    EXPECT_TRUE(the<ArmoryManager>().getScoutReportInfo(5005));
    close("SpyMailMod");
    wait(1);
    tap("envelope");
    settle();
    EXPECT_TRUE(isOpen("SpyMailMod"));
    EXPECT_THAT(server().sent<ReportInfoReq>(), IsEmpty());
}

TEST_F(MailModel, TheQuizIsDueOnceAfter30To50Scoutings) {
    int reports = 0;
    // The check stays true until the quiz is due. If that never came, the loop would end at 51 and
    // fail the upper limit below.
    for (; reports <= 50 && mail().checkCanDetect(); ++reports) push(ReportScoutInfoRsp{{.id = 10}});
    EXPECT_THAT(reports, AllOf(Ge(30), Le(50)));
    // Being due is told once; asking again already starts the next count.
    EXPECT_TRUE(mail().checkCanDetect());
}

TEST_F(MailModel, TheStandInDeliversOnceToAnAccountAndToNobodyIfANameIsUnknown) {
    // The first letter has an unknown receiver and reaches nobody, not even anna. The second names
    // her twice and brings one copy, so one is the total.
    for (const char* second : {"无名氏", "anna"}) {
        mail().reqToSendEMail({"anna", second}, "你好", "在吗");
        wait(1);
    }
    EXPECT_THAT(mail().getReciveEMailInfo(), Contains(Field(&MailBrief::title, "你好")).Times(1));
}

}  // namespace
}  // namespace ovri
