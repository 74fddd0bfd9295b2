/*
 * Gives managers of the game two orders in quick succession and checks which requests reach the
 * server. Each table row holds the two orders and the request names expected from them. The test
 * logs in once, then for every row holds back the replies, gives the first order twice and the
 * second once, and compares the names sent. It then lets the replies in and checks that nothing is
 * still waiting. As the rows share one login, each runs on the state that the earlier ones left.
 */
#include "ovri/core/requestOnce.h"
#include "ovri/manager/ActivityManager.h"
#include "ovri/manager/ArenaManager.h"
#include "ovri/manager/ArmoryManager.h"
#include "ovri/manager/BagManager.h"
#include "ovri/manager/BuildManager.h"
#include "ovri/manager/CommanderListManager.h"
#include "ovri/manager/CommanderManager.h"
#include "ovri/manager/DiyManager.h"
#include "ovri/manager/EquipManager.h"
#include "ovri/manager/FightManager.h"
#include "ovri/manager/FriendsManager.h"
#include "ovri/manager/InstallManager.h"
#include "ovri/manager/MailManager.h"
#include "ovri/manager/RepackManager.h"
#include "ovri/manager/ResearchManager.h"
#include "ovri/manager/ShipManager.h"
#include "ovri/manager/StoreManager.h"
#include "ovri/manager/TaskManager.h"
#include "ovri/manager/TeamManager.h"
#include "ovri/manager/WorldBossManager.h"
#include "ovri/manager/WorldManager.h"
#include "tests/support/GameTest.h"

namespace ovri {
namespace {

using namespace testing;

/// Two orders, and the requests that go out when the first is given twice and the second follows at once.
struct Orders {
    // The managers are looked up inside the callbacks, at the moment an order is given. The table
    // is built before a test has started a game, so an entry must not reach for a manager itself.
    Callback first, second;
    // Names without bodies, in the order of sending. The comparison is exact in number and order,
    // so a repeated order that slips through fails its row.
    std::vector<const char*> sent;
};

// Two names mean that both orders must go out, even as the same kind of request: buying 23000025
// and then 23000023 gives two MallBuyItemReq. One name means that the second order is held back
// while the first is unanswered: reqTech(1) and then reqTech(2) give a single ResearchTechReq.
const Orders ORDERS[] = {
    // Two wishes
    {[] { the<StoreManager>().reqBuyItems(23000025, 1); },
     [] { the<StoreManager>().reqBuyItems(23000023, 1); },
     {"MallBuyItemReq", "MallBuyItemReq"}},
    {[] { the<CommanderListManager>().HunterSkillUpReq(1); },
     [] { the<CommanderListManager>().HunterTalentActReq(1); },
     {"HunterSkillUpReq", "HunterTalentActReq"}},
    {[] { the<ArmoryManager>().reqProduceWeapon(7, 21010001, 1); },
     [] { the<ArmoryManager>().reqProducerActiveReq(7, 21010002); },
     {"ProduceReq", "ProducerActiveReq"}},
    {[] { the<RepackManager>().reqRepackWeapon(7, 21010001, 1); },
     [] { the<RepackManager>().reqRepackWeapon(7, 21010001, 2); },
     {"ReformReq", "ReformReq"}},
    {[] { the<CommanderManager>().reqChipSkillActivateReq(1, 1); },
     [] { the<CommanderManager>().reqChipSkillActivateReq(1, 2); },
     {"ChipSkillActivateReq", "ChipSkillActivateReq"}},
    {[] { the<BuildManager>().reqBuildUpgrade(1, 1); },
     [] { the<BuildManager>().reqBuildUpgrade(2, 2); },
     {"BuildUpgrateReq", "BuildUpgrateReq"}},
    {[] { the<TeamManager>().reqCorpsLvDonateReq(1); },
     [] { the<TeamManager>().reqCorpsTechDonateReq(1, 1); },
     {"CorpsLvDonateReq", "CorpsTechDonateReq"}},
    {[] { the<TaskManager>().reqTaskComplete(1); },
     [] { the<TaskManager>().reqTaskComplete(2); },
     {"TaskCompleteReq", "TaskCompleteReq"}},
    {[] { the<MailManager>().reqGetEMailRewards(1); },
     [] { the<MailManager>().reqDeleteMail(2, MailCodes::ONE_MAIL); },
     {"GetMailRewardReq", "DelMailReq"}},
    {[] { the<DiyManager>().diyGoods(24000001, 1); },
     [] { the<DiyManager>().diyGoods(24000001, 2); },
     {"DiyProductionMakeReq", "DiyProductionMakeReq"}},
    {[] { the<EquipManager>().reqAdvanceEquip(1); },
     [] { the<EquipManager>().reqDecomposeEquip(2, {}, 1, 1); },
     {"EquipAdvanceReq", "EquipDecomposeReq"}},
    {[] { the<ActivityManager>().reqActRewardDrawReq(12001, 1); },
     [] { the<ActivityManager>().reqActRewardDrawReq(12001, 2); },
     {"ActRewardDrawReq", "ActRewardDrawReq"}},
    {[] { the<FriendsManager>().reqFriendsAddReq(5); },
     [] { the<FriendsManager>().reqFriendsAddReq(6); },
     {"FriendsAddReq", "FriendsAddReq"}},
    {[] { the<FriendsManager>().reqFriendsLookReq(5); },
     [] { the<FriendsManager>().reqFriendsLookReq(6); },
     {"FriendsLookReq", "FriendsLookReq"}},
    {[] { the<MailManager>().reqReadEMail(MailCodes::ONE_MAIL, 1); },
     [] { the<MailManager>().reqGetReportDetailInfo(1); },
     {"ReadMailReq", "ReportInfoReq"}},
    {[] { the<BagManager>().reqUsingItems(BagManager::BASE_BAG, 1, 1); },
     [] { the<BagManager>().reqUsingItems(BagManager::BASE_BAG, 2, 1); },
     {"BagUseItemReq", "BagUseItemReq"}},
    {[] { the<WorldManager>().reqRepatriateGarrison(1); },
     [] { the<WorldManager>().reqSetGarrisonState(2, GARRISON_DEFENDING); },
     {"RepatriateGarrisonReq", "SetGarrisonStateReq"}},
    {[] { the<InstallManager>().systemOptionSign("one"); },
     [] { the<InstallManager>().systemOptionHeadReq(1019, TouXiangCfg::Kind::Head); },
     {"SystemOptionSignReq", "SystemOptionHeadReq"}},
    {[] { the<EquipManager>().reqWearEquip(1001); },
     [] { the<FriendsManager>().reqFriendsDeleteReq(5); },
     {"EquipWearReq", "FriendsDeleteReq"}},
    {[] { the<MailManager>().reqCollectReport(7006, true); },
     [] { the<MailManager>().reqDeleteReport(7007); },
     {"ReportCollectReq", "ReportDeleteReq"}},
    {[] { the<WorldBossManager>().reqWorldBossTechLvReq(1); },
     [] { the<WorldBossManager>().reqWorldBossTechLvReq(2); },
     {"WorldBossTechLvReq", "WorldBossTechLvReq"}},

    // One, which the player pays in two ways, or which the first makes dearer or impossible
    {[] { the<CommanderManager>().reqCaptainUpgradeReq(CommanderManager::CommandPayment::Books); },
     [] { the<CommanderManager>().reqCaptainUpgradeReq(CommanderManager::CommandPayment::Gold); },
     {"CaptainUpgradeReq"}},
    {[] { the<CommanderManager>().reqChipSkillUpgradeReq(1, CommanderManager::Books::Held); },
     [] { the<CommanderManager>().reqChipSkillUpgradeReq(1, CommanderManager::Books::BuyMissing); },
     {"ChipSkillUpgradeReq"}},
    {[] { the<EquipManager>().reqDiyEquip(1, false); },
     [] { the<EquipManager>().reqDiyEquip(1, true); },
     {"EquipDiyReq"}},
    {[] { the<ResearchManager>().reqTech(1); }, [] { the<ResearchManager>().reqTech(2); }, {"ResearchTechReq"}},
    {[] { the<ResearchManager>().reqAgent(1); }, [] { the<ResearchManager>().reqAgent(2); }, {"ResearchAgentReq"}},
    {[] { the<FightManager>().reqFight(1803, {}); }, [] { the<FightManager>().reqFight(1804, {}); }, {"FightReq"}},
    {[] { the<ArenaManager>().reqArenaChallengeReq(1); },
     [] { the<ArenaManager>().reqArenaChallengeReq(2); },
     {"ArenaChallengeReq"}},
    {[] { the<ShipManager>().reqBuyShip(1, 1, ShipManager::Purchase::Buy); },
     [] { the<ShipManager>().reqBuyShip(1, 2, ShipManager::Purchase::Buy); },
     {"ShipBuyReq"}},
};

using TwoOrders = GameTest;

TEST_F(TwoOrders, EachWishGoesOutOnceAndFindsItsAnswer) {
    login("anna");
    // Leaves time for the requests that follow a login, so that they neither count in the first
    // row nor hold up its orders.
    wait(2);  // which asks for much
    for (const auto& [first, second, names] : ORDERS) {
        // Called to empty the record, so that the list read below holds this row's requests and
        // none from before.
        server().sent();
        // The replies must stay out until the list is read, 0.2 later. Once the first order was
        // answered, repeating it would be a new wish.
        late(0.5);
        // No time passes between the three calls, so the second and third meet the first while it
        // is unanswered.
        for (const Callback& order : {first, first, second}) order();
        wait(0.2);
        std::vector<String> sent = server().sent();
        // The question for the time is no part of the orders. It is matched together with its
        // empty body, so it has to go before the lines are cut down to names.
        std::erase(sent, "FetchServerTimeReq {}");
        // A line is a name, a space and a body, so "MallBuyItemReq {...}" becomes
        // "MallBuyItemReq". Each line must contain a space for this to work.
        for (String& line : sent) line.resize(line.find(' '));
        EXPECT_THAT(sent, ElementsAreArray(names));
        late(0);
        // With the 0.2 above this passes the delay of 0.5, so the replies are in before the check
        // and before the next row.
        wait(1);
        EXPECT_FALSE(awaitsAnswer()) << names.front() << " waits for a reply that never comes";
    }
}

}  // namespace
}  // namespace ovri
