#include "ovri/manager/BagManager.h"
#include "ovri/manager/CommanderManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/StoreManager.h"
#include "ovri/module/bagModule/SmallHornModule.h"
#include "ovri/module/screens.h"
#include "ovri/net/Proto/CityWar.h"
#include "ovri/net/Proto/Corps.h"
#include "tests/support/GameTest.h"

namespace ovri {
namespace {

using namespace testing;

constexpr UInt32 IRON = 20000003, IRON_PACK = 22000002, CHOICE = 22000032, IRON_BOOST = 23000027, BOOK = 24000001;
constexpr UInt32 HORN = 24000010, LOCKED_CHEST = 24000059, RED_PACKET = 24000082, NEW_PLAYER_CARD = 24000099;

class ItemUse : public GameTest {
protected:
    void SetUp() override { login("anna"); }

    static BagManager& bag() { return the<BagManager>(); }

    void use(Int64 itemId) {
        server().sent();
        bag().toUseItem(*bag().getItemData(itemId));
        wait(0.5);
    }

    void hold(Int64 itemId, int count) {
        cue("items", join("[[", itemId, ",", count, "]]"));
        settle();
    }

    std::vector<String> sent(std::string_view name) {
        settle();
        auto lines = server().sent();
        std::erase_if(lines, [name](const String& line) { return !line.starts_with(name); });
        return lines;
    }
};

TEST_F(ItemUse, AConfirmationOutlivesTheAnswerToAnEarlierUse) {
    use(IRON_BOOST);
    push(BagUseItemRsp{.result = 1});
    tap("确定");
    EXPECT_THAT(sent("BagUseItemReq"), SizeIs(1));
    EXPECT_TRUE(waitUntil([] { return the<CommanderManager>().getBuffInfoByType(206) != nullptr; }));
    background(8 * 3600 + 1);
    EXPECT_TRUE(waitUntil([] { return !the<CommanderManager>().getBuffInfoByType(206); }));
}

TEST_F(ItemUse, WhatTookThePlaceOfAVanishedStackIsNotUsed) {
    for (const auto& [itemId, button] : {std::pair{IRON_BOOST, "确定"}, {IRON_PACK, "sure"}, {CHOICE, "sure"}}) {
        use(itemId);
        push(BagChangeNotify{.baseBagList = {{BOOK, bag().getItemData(itemId)->pos, 50}}});
        tap(button);
        EXPECT_THAT(sent("BagUseItemReq"), IsEmpty()) << itemId;
    }
}

TEST_F(ItemUse, TheAmountIsSentOnceAndAgainAfterAFailure) {
    silent("BagUseItemReq");
    use(IRON_PACK);
    const Point button = placeOf("sure");
    for (int attempt = 0; attempt < 2; ++attempt) {
        tap(button);
        tap(button);
        EXPECT_THAT(sent("BagUseItemReq"), ElementsAre(HasSubstr(R"("count":12)")));
        push(BagUseItemRsp{.result = 0});
    }
}

TEST_F(ItemUse, ARefusalCostsNothingAndLeavesTheDialogUsable) {
    use(LOCKED_CHEST);  // two of them, and one key
    tap("sure");
    wait(0.5);
    EXPECT_EQ(bag().owned(LOCKED_CHEST), 2);
    tap("minus");
    tap("sure");
    wait(0.5);
    EXPECT_EQ(bag().owned(LOCKED_CHEST), 1);
}

TEST_F(ItemUse, AGoodBoughtForUseIsUnpackedAtOnce) {
    const Int64 before = bag().owned(IRON);
    the<StoreManager>().reqBuyItems(22000007, 1, StoreManager::Use::AtOnce);
    wait(0.5);
    EXPECT_GE(bag().owned(IRON), before + 100'000);
    EXPECT_EQ(bag().owned(22000007), 0);
}

TEST_F(ItemUse, AnOutgrownRenameCardOnlyFetchesTheRefusal) {
    hold(NEW_PLAYER_CARD, 1);
    use(NEW_PLAYER_CARD);
    EXPECT_THAT(sent("RenameReq"), ElementsAre(HasSubstr("2333")));
    EXPECT_FALSE(isOpen("InstallNameMod"));
    EXPECT_EQ(bag().owned(NEW_PLAYER_CARD), 1);
}

TEST_F(ItemUse, RedPacketsGoToTheTickedOthersAndNoMoreThanThereAre) {
    hold(RED_PACKET, 2);
    use(RED_PACKET);
    CorpsMemberListRsp legion;
    for (const auto& [id, power] :
         {std::pair<Int64, int>{7, 10}, {*the<RoleManager>().getRoleId(), 99}, {8, 30}, {9, 20}}) {
        CorpsMember& member = legion.memberList.emplace_back();
        member.roleId = id;
        member.power = power;
    }
    push(legion);
    tap("give");
    for (const int row : {3, 2, 1}) tap("tick", row);
    tap("give");
    EXPECT_THAT(sent("BagUseRedpacketReq"), IsEmpty());
    tap("tick", 2);
    tap("give");
    EXPECT_THAT(sent("BagUseRedpacketReq"), ElementsAre(HasSubstr("[8,7]")));
}

TEST_F(ItemUse, AHornSendsThirtyWholeCharactersAndNothingEmptyOrStarred) {
    const auto say = [this](const String& text) {
        tap("notice");
        type(text);
        tap("sure");
        return sent("BagUseSmallHornReq");
    };
    use(HORN);
    EXPECT_THAT(say(" # "), IsEmpty());
    EXPECT_THAT(say("a*b"), IsEmpty());
    const String thirty = "é" + String(28, '1') + "é";
    EXPECT_THAT(say(thirty + "22"), ElementsAre(HasSubstr('"' + thirty + '"')));
}

TEST_F(ItemUse, ThePresidentsNoticeStaysOpenUntilItIsSent) {
    silent("CityNationMailReq");
    open("SmallHornMod", HornData{});
    wait(0.5);
    tap("notice");
    type("集合");
    tap("sure");
    EXPECT_THAT(sent("CityNationMailReq"), ElementsAre(HasSubstr("集合")));
    push(CityNationMailRsp{.result = 0});
    EXPECT_TRUE(isOpen("SmallHornMod"));
    push(CityNationMailRsp{.result = 1});
    EXPECT_FALSE(isOpen("SmallHornMod"));
}

TEST_F(ItemUse, EveryItemThatIsUsedInPlaceHasAnEffectOfKnownGoods) {
    for (const DaoJbiaoCfg& item : rows<DaoJbiaoCfg>()) {
        if (item.use != DaoJbiaoCfg::Use::InPlace || item.type == DaoJbiaoCfg::GAINS) continue;
        EXPECT_NE(bag().getItemPackage(item.id), nullptr) << item.id;
    }
    for (const DaoJlibaoCfg& package : rows<DaoJlibaoCfg>()) {
        for (const auto& entry : package.item_list) EXPECT_NE(bag().getItemConfig(entry[0]), nullptr) << package.id;
    }
}

}  // namespace
}  // namespace ovri
