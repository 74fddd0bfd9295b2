#include "ovri/event/EventName.h"
#include "ovri/manager/MailManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/ModuleManager.h"
#include "ovri/module/UIModule.h"
#include "ovri/module/armyModule/ArmyData.h"
#include "ovri/module/common/report/BattleStory.h"
#include "ovri/module/language.h"
#include "ovri/module/mailModule/ReportData.h"
#include "ovri/module/screens.h"
#include "ovri/net/Proto/Chat.h"
#include "ovri/net/Proto/Map.h"
#include "ovri/net/Proto/Prison.h"
#include "ovri/net/Proto/Troop.h"
#include "ovri/world/SceneEvents.h"
#include "standin/StandIn.h"
#include "standin/features/raids.h"
#include "tests/support/GameTest.h"

namespace ovri {
namespace {

using namespace testing;
using namespace GameDef;

constexpr Int64 RIVAL = 1'000'000'000'000;
constexpr UInt32 TANK = 11010001;

TEST(BattleRemarks, TellWhoMetNoArmyAndWhoLostNothing) {
    using enum BattleStory::Role;
    // Rows 1 and 3 differ in playedBy alone yet expect different remarks, so the reader's side
    // matters. Without a player, row 4 gets the same remarks as the attacker's row 1.
    const struct {
        std::optional<BattleStory::Role> playedBy;
        bool attackerWon, attackerArmed, defenderArmed;
        std::string_view left, right;
    } cases[] = {{ATTACKER, true, true, false, "mail_1042", "mail_1041"},
                 {DEFENDER, true, false, true, "mail_1041", "mail_1042"},
                 {DEFENDER, true, true, false, "", "mail_1044"},
                 {{}, true, true, false, "mail_1042", "mail_1041"},
                 {{}, false, true, false, "mail_1041", "mail_1042"},
                 {{}, false, false, true, "", "mail_1044"}};
    for (const auto& each : cases) {
        const BattleStory battle{
            .sides = {{{.hasArmy = each.attackerArmed, .losses = {{TANK, 1}}}, {.hasArmy = each.defenderArmed}}},
            .attackerWon = each.attackerWon,
            .playedBy = each.playedBy};
        EXPECT_THAT(std::pair(battle.remarkOn(ATTACKER), battle.remarkOn(DEFENDER)), Pair(each.left, each.right))
            << &each - cases;
    }
}

/// What the army's window was last opened with.
struct ArmyWitness : UIModule {
    void doLoad(const LoadData& data) override { army = *data.as<ArmyData>(); }
    ArmyData army;
};

class Reports : public GameTest {
protected:
    // The table must contain a row named ArmyMod, since the iterator from find is dereferenced
    // directly.
    void SetUp() override {
        login("anna");
        std::ranges::find(_rows, "ArmyMod", &ModuleRow::moduleName)->create = []() -> Ref<Modulable> {
            return make<ArmyWitness>();
        };
        the<ModuleManager>().setRows(_rows);
    }

    static Int64 self() { return *the<RoleManager>().getRoleId(); }
    // The player is the defender, and places are packed as x times 1000 plus y, so 12034 is (12,
    // 34). baoshi 3000 and gui 300 make the 3.3K of resources; with zhansun 12000 they make the
    // 15.3K of the chat link. The attacker's name holds characters that delimit links.
    static ReportFightInfo defence() {
        return {.id = 70,
                .atkId = RIVAL,
                .atkName = "a#<b>",
                .atkLoc = 12034,
                .defId = self(),
                .defName = "anna",
                .defLoc = 56078,
                .result = 1,
                .baoshi = 3000,
                .gui = 300,
                .itemList = {{ITEM_SKILL, 4}},
                .atkPower = 900,
                .type = TROOP_PLAYER,
                .reportType = 1,
                .zhansun = 12000,
                .honor = -1500,
                .defAddFanrong = -25};
    }
    template <class Info>
    void view(const ReportData<Info>& report) {
        open(std::same_as<Info, ReportFightInfo> ? "FightReportMod" : "SpyMailMod", report, IfOpen::Reload);
        wait(1);
    }
    // The march is copied out before its window closes. The cast is to a reference, so a window
    // other than ArmyWitness throws.
    ArmyData marchAfterTap() {
        tap("Fight");
        settle();
        ArmyData army = dynamic_cast<ArmyWitness&>(*the<ModuleManager>().getModule("ArmyMod")).army;
        close("ArmyMod");
        return army;
    }
    std::vector<String> saidInChat() {
        settle();
        std::vector<String> said;
        for (const ChatReq& request : standIn().chat.sent<ChatReq>()) said.push_back(request.contentInfo.msg);
        return said;
    }

private:
    std::vector<ModuleRow> _rows{ModuleCfg().begin(), ModuleCfg().end()};
};

TEST_F(Reports, ADefenderSeesHisLossesAndTheAttackersPlaceAndAReaderNeither) {
    view(FightReportData{defence()});
    // For the one who was robbed, the amounts become losses: 3300 resources appear as -3.3K and 4
    // skill items as -4.
    EXPECT_THAT(texts(), IsSupersetOf({"防守报告", "资源：-3.3K", "荣誉：-1.5K", "-25", "-4", "(12, 34)", "写邮件"}));
    EXPECT_FALSE(sees("56, 78") || sees("回放"));

    view(FightReportData::sharedInChat(defence()));
    EXPECT_THAT(texts(), IsSupersetOf({"资源：3.3K", "荣誉：-1.5K", "-25"}));
    for (const char* hidden : {"技能书", "12, 34", "删除", "操作", "写邮件", "攻击"})
        EXPECT_FALSE(sees(hidden)) << hidden;
    // In the player's own report this tap leads to the map and closes the window; staying open
    // shows that the head does nothing for a reader.
    tap("attacker");
    EXPECT_TRUE(isOpen("FightReportMod"));
}

TEST_F(Reports, TheFightKeyAimsAtWhoAttackedTheBaseAtThePlaceOrAtAnAllysDefence) {
    ReportFightInfo report = defence();
    view(FightReportData{report});
    EXPECT_THAT(marchAfterTap(), AllOf(Field(&ArmyData::targetXY, 12034), Field(&ArmyData::power, 900)));
    // A base attack is answered at the attacker's home, a resource tile where the fight took
    // place, so the target moves from atkLoc to defLoc.
    report.type = TROOP_RES;
    view(FightReportData{report});
    EXPECT_THAT(marchAfterTap(), AllOf(Field(&ArmyData::targetXY, 56078), Field(&ArmyData::type, TROOP_RES)));
    close("FightReportMod");

    // The player's legion and the scouted one have the same name in both rounds. Two empty names
    // must not count as a shared legion, hence WorldTarget; with a real name the march becomes a
    // Garrison.
    for (const auto& [legion, enemy] :
         {std::pair<String, EnemyType>{"", EnemyType::WorldTarget}, {"铁锚", EnemyType::Garrison}}) {
        cue("role", join(R"({"junTuan":")", legion, "\"}"));
        view(ScoutReportData{ReportScoutInfo{.id = 70, .type = TROOP_PLAYER, .teamName = legion}});
        EXPECT_EQ(marchAfterTap().enemyType, enemy);
    }
}

TEST_F(Reports, AMineOfOnesOwnIsNotAttackedAndPiratesAreAskedForAgainAfterALostAnswer) {
    ReportFightInfo report = defence();
    report.type = TROOP_RES;
    push(MapViewMineNotify{{{.pos = report.defLoc, .idList = {self()}}}});
    view(FightReportData{report});
    tap("Fight");
    EXPECT_TRUE(waitUntil([this] { return sees("已经占领"); }, 1));
    EXPECT_FALSE(isOpen("ArmyMod"));

    silent("PirateProfitStateReq");
    report.type = TROOP_PIRATE;
    view(FightReportData{report});
    for (int attempt = 0; attempt < 2; ++attempt) {
        // Called for its side effect: requests noted so far are dropped, so the size below counts
        // this tap's. The second round shows that an unanswered request does not block the next.
        server().sent();
        tap("Fight");
        settle();
        EXPECT_THAT(server().sent<PirateProfitStateReq>(), SizeIs(1)) << attempt;
    }
}

TEST_F(Reports, AHeadLeadsToItsTileAndClosesTheMail) {
    std::optional<Tile> shown;
    ear().addEvent(EventName::CHANGE_SCENE, [&](const SceneChange& change) { shown = change.pos; });
    open("MailMod");
    view(FightReportData{defence()});
    tap("attacker");
    EXPECT_EQ(shown, (Tile{12, 34}));
    EXPECT_FALSE(isOpen("MailMod") || isOpen("FightReportMod"));
}

TEST_F(Reports, LinksKeepTheirFiveFieldsWhateverTheName) {
    view(FightReportData{defence()});
    for (const char* key : {"Operat", "World"}) tap(key);
    close("FightReportMod");
    view(ScoutReportData{ReportScoutInfo{.id = 71, .tie = 999, .type = TROOP_PLAYER, .name = "<c#d", .lv = 8}});
    for (const char* key : {"Operat", "World"}) tap(key);
    // Hash signs and angle brackets are stripped from the names, leaving ab and cd. A hash sign
    // left in would add a sixth field and shift those behind it.
    EXPECT_THAT(saidInChat(),
                ElementsAre(join("<z>2#", self(), "#70#ab#15.3K</z>"), join("<x>", self(), "#71#cd#8#999</x>")));
}

TEST_F(Reports, NothingIsCalledSharedWithoutALegionOrAChatConnection) {
    cue("role", R"({"junTuanId":0})");
    view(FightReportData{defence()});
    for (const char* key : {"Operat", "Team"}) tap(key);
    EXPECT_THAT(saidInChat(), IsEmpty());
    // The attempt with Team has sent nothing, as junTuanId is 0. The channel menu is still open,
    // so World can be tapped without Operat.
    standIn().chat.cut();
    settle();
    tap("World");
    EXPECT_TRUE(waitUntil([this] { return sees(getLang("chat_not_connected")); }, 1));
    EXPECT_FALSE(waitUntil([this] { return sees(getLang("mail_1060")); }, 3));
    EXPECT_TRUE(sees("世界频道"));
    tap(Point{320, 800});
    EXPECT_FALSE(sees("世界频道"));
}

TEST_F(Reports, SlotsTakeTheFirstStackOfTheirNumberAndUnknownRowsBreakNothing) {
    // Entries are slot, unit and count. Slot 2 appears twice and its first count, 41, wins; slot 7
    // and unit 5 leave no count on the screen.
    ReportScoutInfo report{
        .id = 70, .unitList = {{2, TANK, 41}, {2, TANK, 42}, {7, TANK, 43}, {3, 5, 44}}, .type = TROOP_PLAYER};
    view(ScoutReportData{report});
    EXPECT_THAT(texts(), AllOf(IsSupersetOf({"41", "番号不明"}), Each(Not(AnyOf("42", "43", "44")))));
    report.avatar = 987654;
    report.type = TROOP_PIRATE;
    view(ScoutReportData{report});
    EXPECT_TRUE(sees("军团：") && !sees("防守部队"));

    // A fight between others, with unknown ids in several lists at once. The window must still
    // show its gains, and keep the defender's VIP level hidden.
    view(FightReportData{ReportFightInfo{.defId = RIVAL - 1,
                                         .defAvatar = 987654,
                                         .defLoseList = {{5, 1}},
                                         .itemList = {{5, 1}},
                                         .atkGeneral = {{1, 9999, 99}},
                                         .type = TROOP_PLAYER,
                                         .defVipLv = 7,
                                         .atkShipId = 5,
                                         .atkPrisonerList = {{5, 1}}}});
    EXPECT_TRUE(sees("战斗收益") && !sees("VIP7"));
}

TEST_F(Reports, ARaidCostsTheProsperityAndBringsThePrisonersThatItsReportNames) {
    World& world = standIn().worlds.of("anna");
    cue("legion", "{}");
    std::vector<PrisonerInfo> captives;
    ear().addEvent<PrisonerInfoNotify>([&](PrisonerInfoNotify& news) { captives.push_back(news.list.at(0)); });
    // Lets the chosen neighbour attack the player's base, then requests the details of the report
    // at the front of the list. They come in a separate answer; after two seconds without it an
    // empty report is returned.
    const auto raidedBy = [&](std::size_t neighbour) {
        Party enemy = partyOf(world.worlds, world.worlds.neighbours[neighbour]);
        raid(world, enemy, *targetAt(world, world.role.zuoBiao));
        wait(1);
        const Int64 id = the<MailManager>().getAllReportInfo().front().id;
        the<MailManager>().reqGetReportDetailInfo(id);
        const auto whole = [id] { return the<MailManager>().getReportDetailObj(id); };
        return waitUntil(whole, 2) ? *whole() : ReportFightInfo{};
    };
    const int before = world.role.fanRong;
    const ReportFightInfo held = raidedBy(38);
    // The defence against neighbour 38 succeeds: there are as many captive notices as prisoners in
    // the report, honour is gained and prosperity is unchanged.
    ASSERT_THAT(held.defPrisonerList, Not(IsEmpty()));
    EXPECT_EQ(captives.size(), held.defPrisonerList.size());
    EXPECT_TRUE(held.honor > 0 && world.role.fanRong == before);

    const ReportFightInfo lost = raidedBy(1);
    EXPECT_TRUE(lost.honor < 0 && lost.defAddFanrong < 0);
    EXPECT_EQ(the<RoleManager>().record().fanRong, before + lost.defAddFanrong);
    EXPECT_EQ(captives.size(), held.defPrisonerList.size());

    constexpr std::size_t WITHOUT_LEGION = 39;
    EXPECT_EQ(raidedBy(WITHOUT_LEGION).honor, 0);
}

TEST_F(Reports, AViewerWithoutItsRecordStaysClosed) {
    for (const char* viewer : {"FightReportMod", "SpyMailMod", "ReadEMailMod"}) {
        open(viewer, LoadData::fromJson(R"({"index":1})"));
        settle();
        EXPECT_FALSE(isOpen(viewer)) << viewer;
    }
}

}  // namespace
}  // namespace ovri
