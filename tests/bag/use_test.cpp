#include "engine/files.h"
#include "ovri/data/UnitTables.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/ArmoryManager.h"
#include "ovri/manager/BagManager.h"
#include "ovri/manager/CommanderManager.h"
#include "ovri/manager/HelperManager.h"
#include "ovri/manager/LoginManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/StoreManager.h"
#include "ovri/module/bagModule/SmallHornModule.h"
#include "ovri/module/screens.h"
#include "ovri/net/Proto/CityWar.h"
#include "ovri/net/Proto/Corps.h"
#include "standin/StandIn.h"
#include "tests/support/GameTest.h"

namespace ovri {
namespace {

using namespace testing;

constexpr UInt32 IRON = 20000003, IRON_PACK = 22000002, CHOICE = 22000032, IRON_BOOST = 23000027, BOOK = 24000001;
constexpr UInt32 HORN = 24000010, LOCKED_CHEST = 24000059, RED_PACKET = 24000118, NEW_PLAYER_CARD = 24000099;
constexpr UInt32 RELOCATION = 24000053, KEY = 24000060;

class ItemUse : public GameTest {
protected:
    void SetUp() override { login("anna"); }

    static BagManager& bag() { return the<BagManager>(); }

    void use(Int64 itemId) {
        // Throws away earlier requests, so the next `sent` sees what this use caused. The item
        // must be in the bag, because its data is dereferenced.
        server().sent();
        bag().toUseItem(*bag().getItemData(itemId));
        wait(0.5);
    }

    // Sets the stock to `count` rather than adding to it, which lets `useOne` expect 0 after using
    // one.
    void hold(Int64 itemId, int count) {
        cue("items", join("[[", itemId, ",", count, "]]"));
        settle();
    }

    /// Past all dialogs.
    void useOne(Int64 itemId, UInt16 choice = 0) {
        hold(itemId, 1);
        bag().reqUsingItems(BagManager::BASE_BAG, bag().getItemData(itemId)->pos, 1, choice);
        wait(0.2);
        EXPECT_EQ(bag().owned(itemId), 0) << itemId;
    }

    std::vector<String> sent(std::string_view name) {
        settle();
        // This empties the record for other names too, so requests filtered out here are gone for
        // a later call.
        auto lines = server().sent();
        std::erase_if(lines, [name](const String& line) { return !line.starts_with(name); });
        return lines;
    }
};

// The first package is used up by one tap and the next takes its place under the finger. Two taps
// come at once and one after 0.15 seconds; the later ones may not reach the second package.
TEST_F(ItemUse, ADoubleTapUsesOneAndLeavesTheNextInItsPlace) {
    cue("bag", "[[22000002,1],[22000003,1]]");
    open("BagMod");
    wait(2);
    const Point key = placeOf("firstUstBtn");
    server().sent();
    tap(key);
    tap(key);
    wait(0.15);
    tap(key);
    EXPECT_THAT(sent("BagUseItemReq"), SizeIs(1));
}

TEST_F(ItemUse, NewsFromTheServerUnderTheFingerKeepTheTapOnAGlowingItem) {
    cue("bag", "[[24000118,3]]");
    open("BagMod");
    wait(2);
    const Point key = placeOf("firstUstBtn");
    press(key);
    // The change arrives between press and release, and the tap still has to count.
    push(BagChangeNotify{});
    release(key);
    settle();
    EXPECT_TRUE(isOpen("GiveRedPacketsMod"));
}

// The first tap uses the only boost. The second may neither send a request nor bring up the offer
// to pay, 是否花费.
TEST_F(ItemUse, ADoubleTapInTheHelperUsesTheLastOneAndOffersNoOther) {
    cue("bag", join("[[", IRON_BOOST, ",1]]"));
    open("HelperMod", HelperData{2034});
    wait(0.5);
    const Point key = placeOf("使用");
    server().sent();
    tap(key);
    wait(0.15);
    tap(key);
    EXPECT_THAT(sent("BagUseItemReq"), SizeIs(1));
    EXPECT_FALSE(sees("是否花费"));
}

TEST_F(ItemUse, AConfirmationOutlivesTheAnswerToAnEarlierUse) {
    use(IRON_BOOST);
    // This answers some earlier use. The dialog that `use` opened must stay, and its button must
    // still send.
    push(BagUseItemRsp{.result = 1});
    tap("确定");
    EXPECT_THAT(sent("BagUseItemReq"), SizeIs(1));
    EXPECT_TRUE(waitUntil([] { return the<CommanderManager>().getBuffInfoByType(206) != nullptr; }));
    // One second past eight hours, the boost has run out.
    background(8 * 3600 + 1);
    EXPECT_TRUE(waitUntil([] { return !the<CommanderManager>().getBuffInfoByType(206); }));
}

TEST_F(ItemUse, WhatTookThePlaceOfAVanishedStackIsNotUsed) {
    for (const auto& [itemId, button] : {std::pair{IRON_BOOST, "确定"}, {IRON_PACK, "sure"}, {CHOICE, "sure"}}) {
        use(itemId);
        // The position that the dialog was opened for now holds 50 books. Sending that position
        // would use a book, so the item has to be compared and not just the place.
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
        // Two taps give one request. The result 0 pushed below is a failure and makes the button
        // work again for the second round.
        EXPECT_THAT(sent("BagUseItemReq"), ElementsAre(HasSubstr(R"("count":12)")));
        push(BagUseItemRsp{.result = 0});
    }
}

TEST_F(ItemUse, ARefusalCostsNothingAndLeavesTheDialogUsable) {
    use(LOCKED_CHEST);  // two of them, and one key
    // The dialog starts at two, which one key cannot open; after `minus` the amount is one and the
    // use succeeds.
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
    EXPECT_GE(bag().owned(IRON), before + 50'000);
    EXPECT_EQ(bag().owned(22000007), 0);
}

TEST_F(ItemUse, AnOutgrownRenameCardOnlyFetchesTheRefusal) {
    hold(NEW_PLAYER_CARD, 1);
    use(NEW_PLAYER_CARD);
    // The request goes out without a name window, and the card stays because the server turns it
    // down.
    EXPECT_THAT(sent("RenameReq"), ElementsAre(HasSubstr("2333")));
    EXPECT_FALSE(isOpen("InstallNameMod"));
    EXPECT_EQ(bag().owned(NEW_PLAYER_CARD), 1);
}

TEST_F(ItemUse, ARedPacketReachesAnotherAccountWhichFindsTokensInIt) {
    hold(RED_PACKET, 1);
    bag().reqBagUseRedpacketReq(RED_PACKET, {standIn().worlds.of("bert").roleId});
    wait(0.5);
    // The packet went to bert's role, so the account has to change; the private chat with anna
    // then holds the link that claims it.
    the<LoginManager>().backToLogin();
    wait(2);
    login("bert");
    open("ChatMod");
    wait(1);
    tap("chat_private");
    wait(1);
    tap("anna");
    wait(1);
    tap("<l>领取红包#999#1#1");
    wait(0.5);
    EXPECT_TRUE(sees("抢到红包"));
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
    // The rows are ordered by falling power and leave out the player: 8, 9, 7. Three ticks exceed
    // the two packets, so nothing is sent; unticking row 2 leaves 8 and 7.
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
    // Thirty characters but 32 bytes, as é takes two in UTF-8. A limit counted in bytes would cut
    // too early; the quotes in the check show that the extra 22 is gone.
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
    // This answer lacks the result 1 that means success, so the window stays open; the second one
    // has it and closes the window.
    push(CityNationMailRsp{.num = 3});
    EXPECT_TRUE(isOpen("SmallHornMod"));
    EXPECT_FALSE(sees("今日公告次数已用完"));
    push(CityNationMailRsp{.result = 1});
    EXPECT_FALSE(isOpen("SmallHornMod"));
}

TEST_F(ItemUse, ASecondTapSpendsNothingUntilTheConnectionIsLost) {
    for (const char* request : {"BagUseItemReq", "BagUseSmallHornReq", "BagUseRedpacketReq"}) silent(request);
    const auto tapTwice = [this](const char* key, const char* request) {
        const Point place = placeOf(key);
        tap(place);
        tap(place);
        EXPECT_THAT(sent(request), SizeIs(1)) << request;
        wait(0.3);
    };
    use(HORN);
    tap("notice");
    type("集合");
    tapTwice("sure", "BagUseSmallHornReq");
    close("SmallHornMod");

    use(RED_PACKET);
    tap("好友");
    tap("tick");
    tapTwice("give", "BagUseRedpacketReq");
    close("GiveRedPacketsMod");

    use(CHOICE);
    tapTwice("sure", "BagUseItemReq");
    // An unanswered request keeps the button locked. The new connection releases it, or the player
    // could not try again after a lost answer.
    dispatchEvent(EventName::NET_CONNECT_OK);
    tapTwice("sure", "BagUseItemReq");
}

TEST_F(ItemUse, MovingToTheLegionTakesALegionAndAlwaysAsks) {
    use(RELOCATION);
    EXPECT_TRUE(sees("还没有加入军团"));
    tap("取消");
    cue("role", R"({"junTuanId":7})");
    wait(0.5);
    use(RELOCATION);
    // The dialog must not offer 今日不再提示, to stop asking for the day, and nothing may be sent before
    // the player confirms.
    EXPECT_FALSE(sees("今日不再提示"));
    EXPECT_THAT(sent("BagUseItemReq"), IsEmpty());
    tap("确定");
    EXPECT_THAT(sent("BagUseItemReq"), SizeIs(1));
}

TEST_F(ItemUse, TheListKeepsItsPlaceThroughAChangeButNotThroughAnotherTab) {
    cue("bag", join("[[22000032,1],[", BOOK, ",1]]"));
    for (Int64 package = 22000001; package <= 22000020; ++package) hold(package, 1);
    open("BagMod");
    wait(2);
    drag({320, 200}, {320, 700}, 1);
    wait(3);
    ASSERT_FALSE(sees("军需自选箱"));
    // The exact height is compared after another item's count has changed; a list rebuilt from the
    // top would show the button elsewhere.
    const double place = placeOf("使用", 2).y;
    hold(BOOK, 99);
    EXPECT_FALSE(sees("军需自选箱"));
    EXPECT_EQ(placeOf("使用", 2).y, place);
    tap("资源");
    tap("全部");
    EXPECT_TRUE(sees("军需自选箱"));
}

TEST_F(ItemUse, EveryPackageGivesWhatItHolds) {
    // Units are counted by the armory, other things by the bag.
    const auto owned = [](Int64 id) { return row<WuQiCfg>(id) ? the<ArmoryManager>().owned(id) : bag().owned(id); };
    cue("role", R"({"vip":9})");
    hold(KEY, 1);
    for (const DaoJbiaoCfg& item : rows<DaoJbiaoCfg>()) {
        const bool isChoice = item.itemType == DaoJbiaoCfg::Kind::Choice;
        if (!isChoice && (item.use != DaoJbiaoCfg::Use::InPlace || item.type == DaoJbiaoCfg::GAINS)) continue;
        SCOPED_TRACE(item.id);
        ASSERT_TRUE(bag().getItemPackage(item.id));
        auto due = bag().getItemPackage(item.id)->item_list;
        // A choice gives one entry of its list. The last one is expected, and the request below
        // names it by the list's size, as choices count from 1.
        if (isChoice) due = {due.back()};
        // Turns each gain into the total to expect: a gain of 5 with 20 owned becomes 25.
        for (auto& entry : due) entry[1] += owned(entry[0]);
        useOne(item.id, isChoice ? bag().getItemPackage(item.id)->item_list.size() : 0);
        for (const auto& entry : due) EXPECT_EQ(owned(entry[0]), entry[1]) << entry[0];
    }
}

TEST_F(ItemUse, EveryBoostRunsAsLongAsItSays) {
    const std::map<String, std::vector<int>> groups{
        {"伤害强化", {201}}, {"伤害降低", {202}}, {"急行军", {203}}, {"免战令", {204}},
        {"晶矿", {205}},     {"铁矿", {206}},     {"石油", {207}},   {"电能", {208}},
        {"硅矿", {209}},     {"VIP", {211}},      {"涂装", {217}},   {"全面", {205, 206, 207, 208, 209}}};
    const auto secondsLeft = [](int group) {
        auto* buff = the<CommanderManager>().getBuffInfoByType(group);
        return buff ? buff->time - static_cast<double>(serverTime()) : 0;
    };
    for (const DaoJbiaoCfg& item : rows<DaoJbiaoCfg>()) {
        if (item.bag_type != DaoJbiaoCfg::Bag::Base || item.type != DaoJbiaoCfg::GAINS) continue;
        // The buff types are found by a word in the item's name. An item with no known word stops
        // the test, so a new kind has to be added to `groups`.
        const auto kind =
            std::ranges::find_if(groups, [&](auto& each) { return item.name.find(each.first) != String::npos; });
        ASSERT_NE(kind, groups.end()) << item.id;
        std::map<int, double> due;
        const bool replaces = kind->first == "涂装";
        // A running boost is extended: 8 hours on top of 8 hours left make 57600 seconds. 涂装
        // starts anew with its own time instead. The tolerance of 3 seconds below covers the time
        // that passes during the use.
        for (const int group : kind->second)
            due[group] = std::stoi(item.postfix) * 3600 + (replaces ? 0 : secondsLeft(group));
        useOne(item.id);
        for (const auto& [group, seconds] : due) EXPECT_NEAR(secondsLeft(group), seconds, 3) << item.id;
    }
}

/// With rows that a content update might bring.
class NewItems : public ItemUse {
protected:
    static constexpr UInt32 FROM_LEVEL_60 = 29000001, NEEDS_NO_SUCH_BUILDING = 29000002, NEEDS_CENTRE = 29000003;
    static constexpr UInt32 CHIP = 29000004;

    // The rows go in before ItemUse::SetUp logs in. Their ids must match the constants above.
    void SetUp() override {
        addRows("DaoJbiaoCfg", R"({"id": 29000001, "use": 1, "lv": 60}, {"id": 29000002, "use": 2, "model": "47|1|999"},
            {"id": 29000003, "use": 2, "model": "47|1|1"}, {"id": 29000004, "use": 2, "model": "47|1|999", "itemType": 1})");
        addRows("XiaoZhuShouCfg", R"({"id": 1, "item_id": [20000003]})");
        ItemUse::SetUp();
    }

    void addRows(const char* table, const char* more) {
        game();
        const String file = join("config/", table, ".json");
        String text = files().read(file).value();
        // The new rows go before the last bracket with a comma in front, which is valid JSON only
        // if the table already has a row.
        install("res/" + file, text.insert(text.rfind(']'), join(",", more)));
    }
};

TEST_F(NewItems, AnItemWaitsForItsLevel) {
    hold(FROM_LEVEL_60, 1);
    for (const int level : {59, 60}) {
        cue("role", join(R"({"dengJi":)", level, "}"));
        settle();
        use(FROM_LEVEL_60);
        // The level gives the expected count: 0 requests at 59, 1 at 60.
        EXPECT_THAT(sent("BagUseItemReq"), SizeIs(level - 59));
    }
}

TEST_F(NewItems, AScreenWaitsForItsBuildingUnlessAChipLeadsThere) {
    // The chip's `model` ends in 999 like that of the first item, yet its itemType 1 lets it open
    // the store.
    for (const auto& [itemId, opens] : {std::pair{NEEDS_NO_SUCH_BUILDING, false}, {NEEDS_CENTRE, true}, {CHIP, true}}) {
        hold(itemId, 1);
        use(itemId);
        EXPECT_EQ(isOpen("StoreMod"), opens) << itemId;
        EXPECT_NE(sees("所需的建筑尚未建造"), opens) << itemId;
        close("StoreMod");
        // Gives the message time to go, or the next round would still see it.
        wait(5);
    }
}

// Iron counts as owned but lies in no stack, so the helper has no position in the bag to send.
TEST_F(NewItems, TheHelperUsesNothingThatIsOwnedButInNoStack) {
    open("HelperMod", HelperData{1});
    wait(0.5);
    tap("使用");
    EXPECT_THAT(sent("BagUseItemReq"), IsEmpty());
}

}  // namespace
}  // namespace ovri
