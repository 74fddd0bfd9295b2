/*
 * Each test starts a game, opens a settings window, works it by taps and typing, and compares the
 * requests that reach the test server with an exact list. Pushed messages play the server's part,
 * and a request made silent stays unanswered, so a test can look at the window in between. Reading
 * the sent requests also takes them away, which is why later reads expect nothing from earlier
 * steps. Most of the checks concern what happens to input before it is sent: what is dropped, cut,
 * refused or passed on as typed.
 */
#include "engine/entry.h"
#include "engine/sound.h"
#include "ovri/data/CityTables.h"
#include "ovri/data/GameDef.h"
#include "ovri/manager/AudioManager.h"
#include "ovri/module/controls.h"
#include "ovri/module/language.h"
#include "ovri/net/Proto/CityWar.h"
#include "ovri/net/Proto/Option.h"
#include "ovri/net/Proto/Player.h"
#include "ovri/util/Lexicon.h"
#include "ovri/util/findBy.h"
#include "tests/support/RoleTest.h"

namespace ovri {
namespace {

using namespace testing;

class Settings : public GameTest {
protected:
    // The order matters: the role and its id exist after the login, and the window is built from
    // them.
    void enter(const char* screen) {
        start();
        login("ann");
        open(screen);
        wait(1);
    }
    // Typing replaces what the box held. A refused text from an earlier step therefore doesn't run
    // into the next one.
    void confirm(const char* field, const String& text) {
        tap(field);
        type(text);
        confirm();
    }
    void confirm() {
        tap("sure");
        wait(0.5);
    }
    // A word that Lexicon::isLegal rejects. The gift code test asserts this first, since a code
    // passing unmasked would otherwise prove nothing.
    static String banned() { return "nazi"; }
};

TEST_F(Settings, SwitchesCarryTheVolumeOfSoundsOnly) {
    enter("InstallGameMod");
    push(SystemOptionInfoRsp{{{1, 1050}, {2, 500}, {5, 1050}}});
    // The first switch is tapped twice, so its second request has to bring back what the first
    // took away. 9 isn't in the pushed list and starts from its default.
    for (const char* name : {"switch1", "switch1", "switch2", "switch5", "switch9"}) {
        tap(name);
        settle();
    }
    // For a sound, 1000 is the "on" part and the rest is the volume: 1050 goes to 50 and back to
    // 1050. Option 2 held 500, and switching it on sends 1100, so the volume is held to 100.
    // Option 5 is no sound and goes from 1050 to a bare 0. The unlisted 9 also goes to 0, so an
    // absent option counts as on.
    EXPECT_THAT(server().sent<SystemOptionReq>(), ElementsAre(FieldsAre(1, 50), FieldsAre(1, 1050), FieldsAre(2, 1100),
                                                              FieldsAre(5, 0), FieldsAre(9, 0)));
}

TEST_F(Settings, TheDeviceIsAsLoudAsItsPlayerWantsAndNotTheLastOne) {
    enter("InstallGameMod");
    push(SystemOptionInfoRsp{{{1, 50}}});
    // Clears what the login and the window have played, so that the next read covers playAudio
    // alone.
    sound().takeJournal();
    playAudio(GameDef::MAIN_CITY_BACKMUSIC);
    EXPECT_THAT(sound().takeJournal(), IsEmpty());
    // A list without option 1 has to bring the default back. If the 50 from before stayed, the
    // next player would hear nothing.
    push(SystemOptionInfoRsp{});
    playAudio(GameDef::MAIN_CITY_BACKMUSIC);
    EXPECT_THAT(sound().takeJournal(), Not(IsEmpty()));
}

TEST_F(Settings, ABadSignatureIsRefusedAndStaysInTheBox) {
    enter("InstallPersonMod");
    // The emoji takes four bytes in UTF-8 and two units in UTF-16, so this is twenty long only
    // when whole characters are counted.
    const String twenty = String(19, 'a') + "😀";
    // Both texts have 21 characters, yet the one with the asterisk gets the tip about its content,
    // so that check comes before the length.
    const std::pair<String, const char*> cases[] = {{twenty + "b", "install_QianMing_Enough"},
                                                    {"*" + twenty, "mail_checkSensitive_2"}};
    for (const auto& [text, tip] : cases) {
        confirm("signature", text);
        EXPECT_TRUE(sees(getLang(tip))) << text;
        // The tap opens the box again to read it, and typing the same text ends that edit without
        // a change.
        tap("signature");
        EXPECT_EQ(static_cast<EditBox*>(findControl("InstallPersonMod", "signature"))->getText(), text);
        type(text);
    }
    confirm("signature", banned());
    confirm("signature", " #");
    EXPECT_THAT(server().sent<SystemOptionSignReq>(), IsEmpty());
    // The hash is dropped before counting, or these 21 characters would be refused like those
    // above.
    confirm("signature", "#" + twenty);
    EXPECT_THAT(server().sent<SystemOptionSignReq>(), ElementsAre(FieldsAre(twenty)));
}

TEST_F(Settings, ANameIsCutCheckedAndPaidWithACardThatServes) {
    enter("InstallNameMod");
    cue("items", "[[24000099, 1]]");  // the veteran has outgrown it, and has a bought card, too
    // Without an answer the first request stays under way, which the second press below depends
    // on.
    server().silent("RenameReq");
    // Blank, backslash and hash are all dropped, so this name counts as empty.
    confirm("name", " \\#");
    EXPECT_TRUE(sees(getLang("guide_10")));
    confirm("name", "a" + banned());
    EXPECT_TRUE(sees(getLang("guide_9")));
    confirm("name", "abc一二三四五六");
    EXPECT_TRUE(sees(getLang("install_1003")));  // the last two characters are lost
    confirm();                                   // too soon: it would cost another card
    EXPECT_TRUE(isOpen("InstallNameMod"));

    cue("bag", "[[24000099, 1]]");
    wait(1);
    confirm();
    EXPECT_FALSE(isOpen("InstallNameMod"));
    // Nine typed characters arrive as seven. The second field changes from 2 to 1 once the bag has
    // changed, so the way to pay is chosen at each confirmation and not when the window opens.
    EXPECT_THAT(server().sent<RenameReq>(), ElementsAre(FieldsAre("abc一二三四", 2), FieldsAre("abc一二三四", 1)));
}

TEST_F(Settings, AGiftCodeIsCutAndStrippedButNeverMasked) {
    enter("ExchangeMod");
    ASSERT_FALSE(Lexicon::isLegal(banned()));
    confirm();
    EXPECT_TRUE(sees(getLang("mail_toWrite_content_tips")));
    confirm("code", "# " + String(33, 'a'));
    confirm("code", "7" + banned());
    // 35 characters were typed and 28 letters arrive, which is what a cut to 30 followed by
    // dropping the hash and the blank gives. The empty attempt sent nothing.
    EXPECT_THAT(server().sent<PackageCodeReq>(), ElementsAre(FieldsAre(String(28, 'a')), FieldsAre("7" + banned())));
}

TEST_F(Settings, ConfirmingAnAvatarAsksForWhatThePreviewShows) {
    using Asked = std::vector<std::pair<UInt32, int>>;
    start();
    login("ann");
    answer("SystemOptionHeadReq", "SystemOptionHeadRsp", "{}");
    const UInt32 head = the<RoleManager>().getNewHeadId();
    // Each case pairs the taps with the (id, kind) orders expected. Without a tap the present head
    // is sent again. A second tap on a piece takes it off, so three taps leave it on. A reset
    // sends 0 for kinds 2 to 5. A piece of kind 3 goes alone, even after 1002 was picked, while
    // kinds 2 and 5 go along with a head.
    const std::pair<std::vector<const char*>, Asked> cases[] = {
        {{}, {{head, 1}}},
        {{"piece1002", "piece1002"}, {{head, 1}}},
        {{"piece1002", "reset"}, {{head, 1}, {0, 2}, {0, 3}, {0, 4}, {0, 5}}},
        {{"piece1002", "tab3", "piece3001"}, {{3001, 3}}},
        {{"tab2", "piece2001", "tab1", "piece1002", "tab2"}, {{1002, 1}, {2001, 2}}},
        {{"tab5", "piece5001", "piece5001", "piece5001"}, {{head, 1}, {5001, 5}}},
    };
    for (const auto& [taps, expected] : cases) {
        open("InstallPhotoMod");
        wait(1);
        for (const char* control : taps) tap(control);
        confirm();
        Asked asked;
        for (const auto& order : server().sent<SystemOptionHeadReq>()) asked.emplace_back(order.headId, order.type);
        EXPECT_EQ(asked, expected) << PrintToString(taps);
        close("InstallPhotoMod");
        wait(1);
    }
    open("InstallPhotoMod");
    wait(1);
    // The press begins on a piece but travels 60 before it ends, so it has to count as scrolling
    // and leave the head as it was.
    drag(placeOf("piece1002"), placeOf("piece1002") + Point{0, 60}, 0.3);
    confirm();
    EXPECT_THAT(server().sent<SystemOptionHeadReq>(), ElementsAre(FieldsAre(head, 1))) << "scrolling picks nothing";
}

TEST_F(Settings, APricedPieceIsBoughtBeforeItCanBeWorn) {
    // Installed before enter() starts the game, so that the window is built from these rows.
    install("res/config/TouXiangCfg.json", R"([{"id": 1003, "kind": 1, "picture_id": 3},
        {"id": 2001, "kind": 2, "picture_id": 1, "cost_jinbi": 77},
        {"id": 2002, "kind": 2, "picture_id": 2, "cost_jinbi": 88}])");
    enter("InstallPhotoMod");
    server().silent("SystemHeadBuyReq");
    // 2002 has a price of 88 but is already owned, so it can be confirmed at once.
    push(SystemBuyHeadInfoRsp{.idList = {2002}});
    const auto canConfirm = [] { return findControl("InstallPhotoMod", "sure")->visible(); };
    tap("tab2");
    tap("piece2002");
    EXPECT_TRUE(canConfirm());

    tap("piece2001");
    EXPECT_FALSE(canConfirm());
    EXPECT_THAT(texts(), Contains("77"));
    tap("buy");
    settle();
    EXPECT_THAT(server().sent<SystemHeadBuyReq>(), ElementsAre(FieldsAre(2001, 2)));
    // The answer alone has to unlock the piece that is on show and remove its price, with no
    // further tap.
    push(SystemHeadBuyRsp{.id = 2001, .type = 2});
    EXPECT_TRUE(canConfirm());
    EXPECT_THAT(texts(), Not(Contains("77")));
}

TEST_F(Settings, OnlyOwnOfficesUnlockFrames) {
    enter("InstallPhotoMod");
    tap("tab5");
    const auto officeOfLevel = [](int level) {
        return static_cast<UInt32>(findBy(rows<ChengShiGuanZhiCfg>(), &ChengShiGuanZhiCfg::level, level)->id);
    };
    const Int64 me = *the<RoleManager>().getRoleId();
    // One office belongs to another role and one to the player, so just one of the two frames may
    // lose its lock.
    push(CityAllOfficeListRsp{
        .infoList = {{.officeId = officeOfLevel(1), .id = me + 1}, {.officeId = officeOfLevel(2), .id = me}}});
    EXPECT_NE(findControl("InstallPhotoMod", "lock5004"), nullptr);
    EXPECT_EQ(findControl("InstallPhotoMod", "lock5003"), nullptr);
}

}  // namespace
}  // namespace ovri
