/*
 * Checks the card that shows a unit's values with the player's bonuses, and its trip through chat
 * as a link. Server messages and role attributes set up the bonuses, then a WeaponSheet gives the
 * text of one value, or the alert manager puts up the whole card. Sharing turns the card into
 * tagged text, and weaponTipsOf turns that text back into options for a card. Bonus state is
 * shared through the role and the managers, so it has to be in place before a sheet or card is
 * made.
 */
#include "ovri/data/UnitTables.h"
#include "ovri/manager/ChatManager.h"
#include "ovri/module/common/alerts/WeaponSheet.h"
#include "ovri/net/Proto/Bag.h"
#include "ovri/net/Proto/Chat.h"
#include "ovri/net/Proto/CityWar.h"
#include "ovri/net/Proto/Commander.h"
#include "ovri/net/Proto/Corps.h"
#include "ovri/net/Proto/Research.h"
#include "ovri/net/Proto/Ship.h"
#include "ovri/platform/SDKManager.h"
#include "ovri/util/ChatTag.h"
#include "standin/StandIn.h"
#include "tests/tooltips/TooltipTest.h"

namespace ovri {
namespace {

using namespace testing;

class WeaponCard : public TooltipTest {
protected:
    static WeaponSheet sheet() { return {*row<WuQiCfg>(TANK), {TANK}}; }
    static Node& card() { return *alerts().getAlert("card"); }

    // Starts from empty role data, so attributes of an earlier call do not add up with the new
    // ones. The assertion on an unknown name leaves this helper but not the test that called it.
    static void withAttributes(std::initializer_list<std::pair<const char*, Int64>> attributes) {
        role().setRoleData({});
        for (const auto& [name, value] : attributes) {
            auto* attribute = role().getPropertyCfgByKey(name);
            ASSERT_NE(attribute, nullptr) << name;
            role().updateProperty(attribute->id, value);
        }
    }

    // The first id is the counter skill and the second the aura; the tests use the pair both for
    // the breakdown and to show that a card of somebody else ignores them.
    void withCounterAndAura() {
        push(ChipSkillInfoRsp{.skillInfoList = {{62000006, 3, 1, 1, 1, 1}}, .auraIdList = {110001}});
    }

    // The host is put in place before the port is pushed, and the second of waiting gives the
    // connection time to come up.
    void connectChat() {
        the<SDKManager>().CurServer = ServerInfo{.server = "127.0.0.1"};
        push(ChatServerInfoRsp{.port = static_cast<UInt16>(standIn().chat.port())});
        wait(1);
    }

    std::vector<ChatReq> said() {
        wait(0.5);
        return standIn().chat.sent<ChatReq>();
    }
};

// Rates are in hundredths of a percent. On 20 points of attack a rate of 1000 gives 2, and 5
// points on top make +7. On 240 hp a rate of 5000 gives 120, and 1 more makes +121. A soldier's
// rate leaves the tank as it is, and without a bonus the green part is missing altogether.
TEST_F(WeaponCard, ABonusIsARateOnTheValueAndPointsOnTop) {
    const struct {
        std::initializer_list<std::pair<const char*, Int64>> attributes;
        const char* key;
        const char* text;
    } cases[] = {
        {{}, "gongji", "#ffffff20"},
        {{{"tanKeGJRate", 1000}, {"tanKeGJJF", 5}}, "gongji", "#ffffff20 #3aff3f+7"},
        {{{"tanKeGJ", 10}, {"tanKeGJJF", 5}}, "gongji", "#ffffff20 #3aff3f+15"},
        {{{"tanKeGJ", 5}, {"tanKeGJRate", 1000}}, "gongji", "#ffffff20 #3aff3f+3"},
        {{{"shiBingXLRate", 5000}}, "hp", "#ffffff240"},
        {{{"tanKeXLRate", 5000}, {"tanKeXLJF", 1}}, "hp", "#ffffff240 #3aff3f+121"},
        {{{"zaiZhongRate", 2000}}, "zaizhong", "#ffffff100 #3aff3f+20"},
        {{{"kangBao", 150}}, "kangbao", "#ffffff3% #3aff3f+1.5%"},
        {{{"tanKeFangYu", 12}}, "fanghu", "#ffffff0 #3aff3f+12"},
    };
    for (const auto& [attributes, key, text] : cases) {
        withAttributes(attributes);
        EXPECT_EQ(sheet().text(key), text);
    }
}

// The white figures stay those of the unit's own row; what the carrier gives stands behind the
// plus. The sheet is made anew for each check, after the push.
TEST_F(WeaponCard, TheMostPowerfulCarrierAddsToTheBonuses) {
    push(ShipInfoRsp{{{1, 51000001, 0}, {2, 51000001, 1, 1, {24400002, 24400003, 24400007}}}});
    EXPECT_EQ(sheet().text("hp"), "#ffffff240 #3aff3f+13");
    EXPECT_EQ(sheet().text("mingzhong"), "#ffffff0% #3aff3f+5%");
    EXPECT_EQ(sheet().text("chuanci"), "#ffffff0 #3aff3f+250");
}

TEST_F(WeaponCard, TheBreakdownNamesWhatEachSourceAdds) {
    role().setRoleId(77);
    withAttributes({{"tanKeGJRate", 1000}, {"tanKeFangYu", 30}, {"mingZhong", 100}});
    withCounterAndAura();
    push(ResearchListRsp{.researchList = {{.id = 63000006, .type = 1, .lv = 1}, {.id = 63000008, .type = 1, .lv = 9}}});
    // Research 63000006 was in the list at level 1, and this notice raises it to 2 before the card
    // is opened.
    push(ResearchListNotify{{{.id = 63000006, .type = 1, .lv = 2}}});
    push(ShipInfoRsp{{{1, 51000001, 1}}});
    push(CityAllOfficeListRsp{{{11000101, 77}, {21000101, 78}, {35000101, 77}, {36000101, 77}}});
    push(CitySetOffcieRsp{.type = 1, .info = {36000101, 77}});
    push(CorpsTechInfoRsp{.techInfoList = {{1, 10}, {2, 0}}});
    push(BagChangeNotify{
        .equipBagList = {{21120001, 102, 1, 2}, {21130001, 103, 1, 2}, {21220001, 202, 1, 9}, {21120001, 1001, 1, 9}}});

    alerts().showWeaponTipsAlert("card", {TANK});
    // Closes the breakdown again after reading it, so the next button can be tapped on the card
    // below.
    const auto breakdownOf = [this](const char* button) {
        tap(button);
        const auto lines = textsOf(*alerts().getAlert("Weapon_Att_tips"));
        tap(CORNER);
        return lines;
    };
    // A source that adds nothing is still listed, as the corps is with 0%.
    EXPECT_THAT(breakdownOf("open_gongji"),
                IsSupersetOf({"攻击加成统计", "科技加成：10%", "航母加成：2%", "配件加成：0.5%", "芯片加成：6%",
                              "芯片数值：17", "官职加成：65%", "军团加成：0%"}));
    // Defence gets points here, so no line may carry a percent sign.
    EXPECT_THAT(breakdownOf("open_fanghu"), AllOf(Contains("配件加成：30"), Each(Not(HasSubstr("%")))));
    EXPECT_THAT(breakdownOf("open_mingzhong"), Contains("军团加成：10%"));
    EXPECT_EQ(card().find("open_jianren"), nullptr);
}

// The player has a bonus, a counter and an aura on purpose: with isShowBtn off, none of them may
// reach the card, and the buttons for sharing and for the breakdown are gone too.
TEST_F(WeaponCard, TheUnitsOfOthersHaveNoneOfThePlayersBonuses) {
    withAttributes({{"tanKeGJRate", 1000}});
    withCounterAndAura();
    alerts().showWeaponTipsAlert("card", {.weaponId = TANK, .weaponNum = 88, .isShowBtn = false});
    EXPECT_THAT(textsOf(card()), AllOf(Contains("现有：88"), Each(Not(HasSubstr("+"))), Not(Contains("分享"))));
    EXPECT_FALSE(sees("已激活"));
    EXPECT_EQ(card().find("open_gongji"), nullptr);
}

TEST_F(WeaponCard, ASharedCardShowsTheReaderWhatTheSenderSaw) {
    connectChat();
    withAttributes({{"tanKeGJRate", 1000}});
    push(ChipSkillInfoRsp{.skillInfoList = {{62000006, 3, 1, 1, 1, 1}}});
    alerts().showWeaponTipsAlert("card", {.weaponId = TANK, .weaponNum = 12});
    tap("分享");
    tap("世界频道");
    EXPECT_FALSE(sees("世界频道"));
    const auto messages = said();
    ASSERT_THAT(messages, ElementsAre(Field(&ChatReq::channel, 2)));
    const String& link = messages[0].contentInfo.msg;
    // The link carries the finished text of each value, here +2 as 10% of 20, and not the
    // attributes behind it.
    EXPECT_THAT(link, AllOf(StartsWith("<w>11010001&12&M3轻型坦克&"), HasSubstr("&gongji*#ffffff20 #3aff3f+2&"),
                            EndsWith("</w>")));

    // The reader's state is made to differ from the sender's. His own rate would give +120 on 240
    // hp, and his aura is on while his counter is not. The card must still show the sender's +2,
    // the counter in green and the aura in grey.
    tap(CORNER);
    withAttributes({{"tanKeXLRate", 5000}});
    push(ChipSkillInfoRsp{.skillInfoList = {{62000006}}, .auraIdList = {110001}});
    alerts().showWeaponTipsAlert("card", weaponTipsOf(ChatTag::parse(link).value()).value());
    EXPECT_THAT(textsOf(card()),
                AllOf(Contains("现有：12"), Contains("+2"), Not(Contains("+120")), Not(Contains("分享"))));
    EXPECT_EQ(colourOf(card(), "克制"), rgb(0x3aff3f));
    EXPECT_EQ(colourOf(card(), "光环"), rgb(0x949494));
}

// Goes through the refusals in turn: first no connection, then no corps. The menu stays open after
// the second, so the corps channel can be tapped again without another tap on the share button.
TEST_F(WeaponCard, TheShareMenuSaysWhyNothingWentOut) {
    alerts().showWeaponTipsAlert("card", {TANK});
    tap("分享");
    tap("世界频道");
    EXPECT_TRUE(floats("聊天服务器未连接"));

    connectChat();
    tap("分享");
    tap("军团频道");
    EXPECT_TRUE(floats("你还没有加入军团"));
    EXPECT_THAT(said(), IsEmpty());
    role().setRoleData({.junTuanId = 5});
    tap("军团频道");
    EXPECT_THAT(said(), ElementsAre(Field(&ChatReq::channel, 3)));

    // A tap in the corner closes the menu and leaves the card beneath it.
    tap("分享");
    tap(CORNER);
    EXPECT_FALSE(sees("世界频道"));
    EXPECT_NE(alerts().getAlert("card"), nullptr);
}

// The texts all parse as tags; it is weaponTipsOf that turns them down. They lack fields or a
// count, name an unknown unit, have a count that is negative or not written in plain digits, or
// are another kind of tag.
TEST_F(WeaponCard, ALinkOpensNothingUnlessItNamesAUnitAndACount) {
    for (const char* text :
         {"<w>", "<w>11010001", "<w>4242&1&x", "<w>11010001&-1&x", "<w>11010001&1e3&x", "<i>11010001#1"}) {
        EXPECT_FALSE(weaponTipsOf(ChatTag::parse(text).value())) << text;
    }
    // Damaged values do not spoil the link: attack has one part too many and falls back to the 20
    // of the row, while the well-formed 9% is taken as it stands.
    const auto sparse = weaponTipsOf(ChatTag::parse("<w>11010001&1&x&hp&gongji*1*2&baoji*9%").value()).value();
    const WeaponSheet shown(*row<WuQiCfg>(TANK), sparse);
    EXPECT_EQ(shown.text("gongji"), "#ffffff20");
    EXPECT_EQ(shown.text("baoji"), "9%");
}

// Writing drops the number sign and the angle brackets from a field but keeps the slash, so
// "a#b</t><l>c" comes back as "ab/tlc". An empty last field survives the round trip.
TEST(ChatTags, ANameCannotBreakOutOfItsField) {
    const ChatTag written{'t', {"123456", "a#b</t><l>c", ""}};
    EXPECT_EQ(ChatTag::parse(written.text()), (ChatTag{'t', {"123456", "ab/tlc", ""}}));
    EXPECT_FALSE(ChatTag::parse("<>"));
    EXPECT_FALSE(ChatTag::parse("plain"));
}

}  // namespace
}  // namespace ovri
