#include <sys/stat.h>

#include <csignal>
#include <filesystem>
#include <fstream>
#include <thread>

#include "engine/files.h"
#include "engine/font.h"
#include "engine/load.h"
#include "engine/storage.h"
#include "engine/tables.h"
#include "ovri/event/EventName.h"
#include "ovri/module/language.h"
#include "ovri/module/loginModule/LoadingProgress.h"
#include "ovri/module/screens.h"
#include "ovri/net/PlayerAttributes.h"
#include "ovri/platform/SDKManager.h"
#include "standin/StandIn.h"
#include "tests/support/FullDisk.h"
#include "tests/support/GameTest.h"
#include "tests/support/PoorDisk.h"
#include "tests/support/TempFolder.h"
#include "tools/drive/FakePhone.h"

namespace ovri {
namespace {

using namespace testing;
using Manner = HttpServer::Manner;

constexpr const char* UPDATE_FAILED = "更新失败，请检测网络设置并重启游戏";
constexpr const char* CHECK_FAILED = "初始化失败，请稍候重试!!";
const String PACKAGE_101 = UpdateServer::packagePath(101);

std::vector<String> writtenFiles() {
    std::vector<String> paths;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(files().writablePath())) {
        paths.push_back(entry.path());
    }
    return paths;
}

/// The shipped font with fewer units to its em, so that every letter is four times as wide.
String widerFont() {
    // A TrueType file begins with a directory whose entries hold a tag, a checksum, an offset and
    // a length of 4 bytes each, so the offset stands 8 bytes after the start of the tag. In the
    // head table the units per em stand at byte 18.
    constexpr std::size_t OFFSET_IN_ENTRY = 8, UNITS_IN_HEAD = 18;
    String font = files().read("fonts/arial.ttf").value();
    const auto number = [&](std::size_t at, int bytes) {
        std::size_t value = 0;
        for (int i = 0; i < bytes; ++i) value = value << 8 | static_cast<UInt8>(font[at + i]);
        return value;
    };
    const std::size_t units = number(font.find("head") + OFFSET_IN_ENTRY, 4) + UNITS_IN_HEAD;
    // The glyph widths stay as they are and are measured against the em: 2048 units would become
    // 512, written high byte first as 2 and 0.
    const std::size_t fewer = number(units, 2) / 4;
    font[units] = static_cast<char>(fewer >> 8);
    font[units + 1] = static_cast<char>(fewer);
    return font;
}

class Update : public GameTest {
protected:
    UpdateServer& updates() { return standIn().update; }

    // The note holds its own version number, so note() tells which package was unpacked last.
    // Through the returned entry a test can still change the digest, the size or the restart flag.
    UpdateServer::Asset& publishNote(int version, std::size_t padding = 0) {
        return updates().publish(version, {{"res/note.txt", join(version)}, {"res/padding", String(padding, 'x')}});
    }

    /// What stops the player on the way to the city; empty if nothing does.
    String tryLogin() {
        try {
            login("ann");
            return "";
        } catch (const DriveError& error) {
            return error.what();
        }
    }

    std::vector<String> fetchedPackages() {
        std::vector<String> names;
        for (const String& request : http()) {
            if (request.ends_with(".zip")) names.push_back(request.substr(request.rfind('/') + 1));
        }
        return names;
    }

    // With neither value stored this is a single blank; "110 " means a version without a digest.
    static String stored() { return storage().getText("version") + " " + storage().getText("vermd5"); }
    static String note() { return files().read("note.txt").value_or("none"); }
};

TEST_F(Update, AFreshDeviceGetsThePackageOnceAndUsesItAtOnce) {
    start();
    // An unknown key comes back as itself, which shows that start() alone has not applied the
    // package.
    EXPECT_EQ(getLang("update_101"), "update_101");
    ASSERT_EQ(tryLogin(), "");
    EXPECT_EQ(getLang("update_101"), "内容已更新");
    EXPECT_THAT(http(), IsSupersetOf({String("GET /reinstall/reinstall?p=1&v=100"), "GET " + PACKAGE_101}));
    EXPECT_THAT(writtenFiles(), Not(Contains(HasSubstr(".zip"))));

    shutDown();
    takeLog();
    ASSERT_EQ(tryLogin(), "");  // on other ports than the stored last server has
    EXPECT_THAT(fetchedPackages(), IsEmpty());
    EXPECT_THAT(takeLog(), Not(Contains(HasSubstr("reloadLoadedClass"))));
    EXPECT_EQ(getLang("update_101"), "内容已更新");
}

TEST_F(Update, ATextARowAFrameAndAFontThatWereInUseAreReplacedByTheLogin) {
    constexpr const char* FRAME = "#num2plist/common_7.png";
    const auto inUse = [&] {
        return std::tuple(getLang("activity_1001"), row<ShuXingBiaoCfg>(8)->attrDes,
                          textures().find(FRAME).value().size.width, font().advance('i'));
    };
    // Replaces the first place where the old text stands. If it is missing, find() gives npos and
    // replace() throws, so the test cannot go on with an edit that changes nothing.
    const auto edited = [](const String& file, std::string_view old, std::string_view fresh) {
        String text = files().read(file).value();
        return ZipEntry{"res/" + file, text.replace(text.find(old), old.size(), fresh)};
    };
    start();
    textures().addSheet("ui/num_0");
    const double frameWidth = textures().find(FRAME).value().size.width;
    ASSERT_THAT(inUse(), FieldsAre("签到", "等级", Gt(5), Lt(0.5)));

    // The row in the sheet begins with name, x, y and width. Name and place lead to the right row;
    // the width becomes 5, which is new because the check above wanted more than 5.
    const PixelRect place = textures().find(FRAME)->source;
    const String frameRow = join("common_7.png ", place.x, " ", place.y, " ");
    updates().publish(102, {edited("config/languageconfig/activity.json", "\"签到\"", "\"报到\""),
                            edited("config/ShuXingBiaoCfg.json", "\"等级\"", "\"级别\""),
                            edited("ui/num_0.plist", join(frameRow, frameWidth), frameRow + "5"),
                            {"res/fonts/arial.ttf", widerFont()}});
    ASSERT_EQ(tryLogin(), "");
    EXPECT_THAT(inUse(), FieldsAre("报到", "级别", 5, Gt(0.5)));
}

TEST_F(Update, TheMissingVersionsComeInTheOrderOfTheirNumbers) {
    // Each case gives the stored version, whether it was fully applied, and the packages that must
    // follow. Compared as texts, "2026122701" would come before "99", so the first case shows that
    // numbers decide.
    const struct {
        const char* why;
        int version;
        bool applied;
        std::vector<String> fetched;
    } cases[] = {
        {"not listed any more", 98, true, {"99.zip", "100.zip", "2026122701.zip"}},
        {"broken off", 100, false, {"100.zip", "2026122701.zip"}},
        {"applied", 100, true, {"2026122701.zip"}},
        {"in a gap", 700, true, {"2026122701.zip"}},
        {"up to date", 2026122701, true, {}},
    };
    for (const auto& [why, version, applied, fetched] : cases) {
        shutDown();
        updates().assets = {{"500", {}}};  // an empty version must not end the chain
        for (const int each : {99, 100, 2026122701}) publishNote(each);
        const auto listed = updates().assets.find(join(version));
        store("version", join(version));
        // 98 and 700 are not on the server's list, so they get a foreign digest although they
        // count as applied. For 100 the digest decides: a foreign one has the package fetched
        // again.
        store("vermd5", applied && listed != updates().assets.end() ? listed->second.md5 : "other");
        EXPECT_EQ(tryLogin(), "") << why;
        EXPECT_EQ(fetchedPackages(), fetched) << why;
        EXPECT_EQ(note(), "2026122701") << why;
        EXPECT_EQ(stored(), "2026122701 " + updates().assets["2026122701"].md5) << why;
    }
}

TEST_F(Update, ANewReleaseLeavesAllUpdatesOfTheOldOneBehind) {
    publishNote(105);
    ASSERT_EQ(tryLogin(), "");
    files().write(game().updateFolder() + ".zip.part", "of a download that was killed");

    shutDown();
    reinstall("110");
    // 105 and 107 lie below the new release 110, so 112 is the one package to be fetched.
    for (const int each : {105, 107, 112}) publishNote(each);
    start();
    EXPECT_EQ(stored(), "110 ");
    EXPECT_THAT(writtenFiles(), Not(Contains(HasSubstr("new_version_100"))));
    EXPECT_TRUE(sees("当前版本:1.1.0@1.1.0"));
    ASSERT_EQ(tryLogin(), "");
    EXPECT_THAT(fetchedPackages(), ElementsAre("112.zip"));

    shutDown();
    start();
    EXPECT_EQ(note(), "112");
}

TEST_F(Update, WhatThePhoneStoresAsItsReleaseIsShownAndLeavesTheContentAlone) {
    publishNote(105);
    ASSERT_EQ(tryLogin(), "");
    shutDown();
    // Unlike after reinstall() in the test above, just the stored number changes: the label shows
    // 103 beside the content's 105, and the update is kept.
    store("installVersion", "103");
    start();
    EXPECT_TRUE(sees("当前版本:1.0.3@1.0.5"));
    EXPECT_EQ(note(), "105");
}

TEST_F(Update, AVersionThatAsksForARestartEndsTheChainUntilThen) {
    publishNote(101).restart = 1;
    publishNote(102);
    EXPECT_THAT(tryLogin(), HasSubstr("更新完毕,即将重启游戏"));
    // The next version is stored without a digest. It therefore looks like one that was broken
    // off, and the next launch begins with 102 and leaves 101 out.
    EXPECT_EQ(stored(), "102 ");
    tap("确 定");
    EXPECT_TRUE(engine().hasQuit());

    shutDown();
    publishNote(101).restart = 1;
    publishNote(102);
    EXPECT_EQ(tryLogin(), "");
    EXPECT_THAT(fetchedPackages(), ElementsAre("102.zip"));
}

TEST_F(Update, WhateverGoesWrongThePlayerIsToldAndTheOldContentStays) {
    std::optional<FullDisk> fullDisk;
    // The padding of 10'000 bytes fits into the room of 15'000 once, as part of the package, but
    // not a second time as an unpacked file.
    std::optional<PoorDisk> poorDisk;
    // The return type auto& hands out the server's own entry; a digest written to a copy would
    // never reach the manifest.
    const auto asset = [this]() -> auto& {
        return updates().assets["101"];
    };
    const auto web = [this]() -> auto& {
        return standIn().web;
    };
    const auto manifest = [&](const char* text) { web().serve(UpdateServer::MANIFEST_PATH, text); };
    // Each cause runs after package 101 has been published and before the login. Unless a case
    // names another text, the player must read UPDATE_FAILED.
    const struct {
        const char* fault;
        Callback cause;
        const char* told = UPDATE_FAILED;
    } cases[] = {
        {"cut off", [&] { web().setManner(PACKAGE_101, Manner::CloseInTheMiddle); }},
        {"silent", [&] { web().setManner(PACKAGE_101, Manner::Silent); }},
        {"other digest", [&] { asset().md5 = md5("other"); }},
        {"other digest of a large package", [&] { publishNote(101, 2'000'000).md5 = md5("other"); }},
        {"too short", [&] { ++asset().totalSize; }},
        {"too long", [&] { --asset().totalSize; }},
        {"full disk", [&] { fullDisk.emplace(4096); }},
        {"more than there is room for", [&] { poorDisk.emplace(PoorDisk::Options{.room = 15'000}); },
         "存储空间不足，请清理后重启游戏"},
        {"leads outside",
         [&] {
             // The first entry is in order, yet the note must stay "old": one entry that leads out
             // of the folder makes the whole package fail.
             updates().publish(101, {{"res/note.txt", "new"}, {"../outside", "x"}});
         },
         "解压失败,请重启游戏再试"},
        {"manifest cut off", [&] { web().setManner(UpdateServer::MANIFEST_PATH, Manner::CloseInTheMiddle); }},
        {"no manifest", [&] { manifest("<html>"); }},
        {"no versions", [&] { manifest("{}"); }},
        {"no digest", [&] { manifest(R"({"assets": {"101": {"totalSize": 5}}})"); }},
        {"no number", [&] { manifest(R"({"assets": {"../x": {"md5": "a", "totalSize": 5}}})"); }},
        {"negative number", [&] { manifest(R"({"assets": {"-101": {"md5": "a", "totalSize": 5}}})"); }},
        {"check refused", [&] { web().serve("/reinstall/reinstall", R"({"ret": 0})"); }, CHECK_FAILED},
        {"check cut off", [&] { web().setManner("/reinstall/reinstall", Manner::CloseInTheMiddle); }, CHECK_FAILED},
    };
    install("res/note.txt", "old");
    for (const auto& [fault, cause, told] : cases) {
        shutDown();
        publishNote(101, 10'000);
        cause();
        EXPECT_THAT(tryLogin(), HasSubstr(told)) << fault;
        fullDisk.reset();
        poorDisk.reset();
        EXPECT_EQ(note(), "old") << fault;
        EXPECT_EQ(stored(), " ") << fault;
        EXPECT_THAT(writtenFiles(), Not(Contains(HasSubstr(".zip")))) << fault;
        tap("确 定");
        EXPECT_TRUE(engine().hasQuit()) << fault;
    }
    // The failures above must not have left anything behind that blocks a good package.
    shutDown();
    publishNote(101);
    EXPECT_EQ(tryLogin(), "");
    EXPECT_EQ(note(), "101");
}

TEST_F(Update, AManifestMayWriteItsNumbersAsTextsAndItsDigestsInCapitals) {
    // The binding copies the entry, so the capitals go into the manifest written below and leave
    // the server's own entry alone.
    auto [digest, size, restart] = publishNote(101);
    for (char& digit : digest) digit = static_cast<char>(std::toupper(digit));
    standIn().web.serve(UpdateServer::MANIFEST_PATH, join(R"({"engine": 3, "assets": {"101": {"md5": ")", digest,
                                                          R"(", "totalSize": ")", size, R"(", "restart": "1"}}})"));
    EXPECT_THAT(tryLogin(), HasSubstr("即将重启游戏"));
    EXPECT_EQ(note(), "101");
}

TEST_F(Update, WithoutAnUpdateServerOrWithoutVersionsTheLoginGoesOn) {
    // An empty list in place of the object counts as no versions, whereas a manifest without
    // "assets" is a failure, as the case "no versions" above shows.
    standIn().web.serve(UpdateServer::MANIFEST_PATH, R"({"assets": []})");
    EXPECT_EQ(tryLogin(), "");
    shutDown();
    set("DEV_UPDATE_URL", "");
    EXPECT_EQ(tryLogin(), "");
    EXPECT_THAT(http(), Not(Contains(HasSubstr("/package"))));
}

TEST_F(Update, ALogoutAtAnyFrameOfTheUpdateLeavesALoginThatWorksOnTheNewContent) {
    usePhone(Platform::Android, "20005");
    // Moves the logout one frame further in each round, from right after the tap to 15 frames
    // later.
    for (int frames = 0; frames < 16; ++frames) {
        shutDown();
        // Each round needs versions above those of the round before, or there would be nothing to
        // update. With 3 frames they are 108, which brings the text, and 109, which follows it.
        const int version = 102 + 2 * frames;
        const String text = join("text ", version);
        updates().assets.clear();
        updates().publish(
            version, {{"res/config/languageconfig/news.json", join(R"([{"key": "news", "text": ")", text, R"("}])")}});
        publishNote(version + 1);
        start();
        ASSERT_NE(getLang("news"), text);
        tap("login");
        for (int frame = 0; frame < frames; ++frame) step();
        the<SDKManager>().logoutCallback("");
        wait(2);
        ASSERT_EQ(tryLogin(), "") << frames;
        EXPECT_EQ(getLang("news"), text) << frames;
    }
}

TEST_F(Update, ALateFailureOfAnAbandonedUpdateTellsNothing) {
    usePhone(Platform::Android, "20005");
    standIn().web.setManner(PACKAGE_101, Manner::Silent);
    start();
    tap("login");
    wait(1);
    the<SDKManager>().logoutCallback("");
    // A silent server answers nothing, so the download can fail by a time-out alone. The wait has
    // to outlast that, or the test would end before the failure it is about.
    wait(35);
    EXPECT_FALSE(sees(UPDATE_FAILED));
}

TEST_F(Update, AKillAtAnyStepLeavesWholeContentAndTheNextStartFinishes) {
    constexpr int FILES = 60;
    const auto publishFiles = [this](int version) {
        // This large file belongs to one version alone, so its presence is the sign that the new
        // folder is in place.
        std::vector<ZipEntry> entries{{join("res/only", version), String(500'000, 'x')}};
        for (int i = 0; i < FILES; ++i) entries.push_back({join("res/file", i), join(version)});
        updates().assets.clear();
        updates().publish(version, entries);
    };
    // One member in the set means that the 60 files are of one version; a mixture or a single lost
    // file adds another.
    const auto versionsSeen = [] {
        std::set<String> seen;
        for (int i = 0; i < FILES; ++i) seen.insert(files().read(join("file", i)).value_or("missing"));
        return seen;
    };
    publishFiles(101);
    ASSERT_EQ(tryLogin(), "");
    const String folder = game().updateFolder();

    // While it downloads, while it unpacks, and once the new folder has taken the place of the old.
    int version = 101;
    // The rounds play versions 102, 103 and 104, so the last sign, which names 104, must stay
    // third.
    for (const char* sign : {".zip.part", ".unpacking/res/file5", "/res/only104"}) {
        shutDown();
        ++version;
        const auto playUntilKilled = [&] {
            // On a busy machine a step may pass unseen; then the kill comes after the last.
            std::thread([step = folder + sign, last = join(folder, "/res/only", version)] {
                while (!std::filesystem::exists(step) && !std::filesystem::exists(last)) std::this_thread::yield();
                // SIGKILL ends the whole process, not just this thread, and no destructor gets to
                // tidy up.
                std::raise(SIGKILL);
            }).detach();
            publishFiles(version);
            tryLogin();
            // Keeps the process alive until the watching thread strikes; if the function returned
            // first, the death test would fail.
            std::this_thread::sleep_for(std::chrono::seconds(5));
        };
        // The statement runs in a child process. What it writes to disk stays for the launch
        // below, but its changes to the server's assets are lost with it, hence the second
        // publishFiles().
        EXPECT_EXIT(playUntilKilled(), KilledBySignal(SIGKILL), "") << sign;

        publishFiles(version);
        start();
        EXPECT_THAT(versionsSeen(), ElementsAre(AnyOf(join(version - 1), join(version)))) << sign;
        EXPECT_EQ(tryLogin(), "") << sign;
        EXPECT_THAT(versionsSeen(), ElementsAre(join(version))) << sign;
    }
}

TEST_F(Update, WhatAKilledUpdateHasLeftTakesNoRoomFromTheNext) {
    publishNote(101, 1'000'000);
    for (const char* left : {".zip", ".zip.part", ".unpacking/res/padding"}) {
        // Together the three leftovers take 2'700'000 of the 3'500'000 bytes and leave 800'000.
        // The package and its unpacked padding need over 2'000'000, so the leftovers have to go
        // first.
        files().write(game().updateFolder() + left, String(900'000, 'x'));
    }
    const PoorDisk disk({.room = 3'500'000, .holdsFiles = true});
    EXPECT_EQ(tryLogin(), "");
    EXPECT_EQ(note(), "101");
}

TEST_F(Update, ADamagedPictureOfTheLoginButtonLocksNobodyOut) {
    install("res/image/login/login_btn.png", "damaged");
    EXPECT_EQ(tryLogin(), "");
}

TEST_F(Update, AbsurdRowsKeepNobodyFromTheBaseAndTheCommander) {
    install("res/config/ZhuChengDongTaiCfg.json", R"([{"id": 1, "type": 1, "num": 2000000000}])");
    install("res/config/XinPianSkillCfg.json", R"([{"id": 61000001, "type": 6, "newcost": [[24300004, 1]]}])");
    ASSERT_EQ(tryLogin(), "");
    wait(1);
    tap("portrait");
    EXPECT_TRUE(waitUntil([] { return isOpen("CommanderMod"); }));
}

TEST_F(Update, TheBarShowsTheDownloadAndThenTheUnpacking) {
    publishNote(101, 2'000'000);
    start();
    std::vector<String> shown;
    // Declared after the list, so that the owner of the listener is destroyed before the list the
    // listener refers to.
    Owner eye;
    eye.addEvent(EventName::LOGIN_UPDATE_PERCENT,
                 [&](const LoadingProgress& step) { shown.push_back(join(step.tips, step.percent.value_or(-1))); });
    ASSERT_EQ(tryLogin(), "");
    ASSERT_GT(shown.size(), 2u);
    EXPECT_EQ(shown[0], "更新版本0");
    EXPECT_EQ(shown[1], "更新版本10");
    EXPECT_THAT(shown, IsSupersetOf({"更新版本100", "解压100"}));
}

TEST_F(Update, OnAMobileNetworkMoreThanThreeMegabytesAreAskedFor) {
    constexpr Int64 LIMIT = 3 * 1024 * 1024;
    const auto offer = [this](int version, Int64 size) {
        shutDown();
        usePhone(Platform::Android, "20005").results["getNetState"] = "4g";
        // The inner call publishes the note without padding to learn its size; the outer one
        // publishes it again with the rest as padding. If the bare package had 300 bytes,
        // 3'145'428 more would bring it to the limit of 3'145'728.
        publishNote(version, size - publishNote(version).totalSize);
        return tryLogin();
    };
    EXPECT_EQ(offer(101, LIMIT), "");
    // The stored digest is still that of 101, so 102 counts as broken off and is the one package
    // due. The question then names its size alone: 3'145'729 bytes, shown as 3.00MB.
    store("version", "102");

    EXPECT_THAT(offer(102, LIMIT + 1), HasSubstr("有新的更新包,大小3.00MB,立刻下载?"));
    tap("离开");
    EXPECT_THAT(phone().takeCalls(), Contains("sendExitGame"));
    EXPECT_THAT(fetchedPackages(), IsEmpty());

    offer(102, LIMIT + 1);
    tap("确定");
    EXPECT_TRUE(waitUntil([] { return !isOpen("LoginMod"); }, 30));
    EXPECT_EQ(note(), "102");
}

TEST_F(Update, APhoneThatCanInstallDownloadsTheNewApplicationItself) {
    const TempFolder card;
    const String saved = card.path() + "sd/xarq/new_version_100/xarq_1_5.apk";
    usePhone(Platform::Android, "20005").results["getSDCardPath"] =
        join(R"({"hasInstallApkFunc": true, "sdcard": ")", card.path(), R"(sd"})");
    standIn().login.reinstall = true;
    standIn().web.serve("/download/xarq_1_5.apk", String(1024 * 1024, 'a'));
    EXPECT_THAT(tryLogin(), HasSubstr("发现最新版本，立刻下载！"));

    tap("浏览器下载");
    EXPECT_THAT(phone().takeCalls(), Contains("openUrl " + standIn().web.url("/download/xarq_1_5.apk")));
    tap("本地下载");
    wait(2);
    EXPECT_TRUE(sees("新版本1.00MB/1.00MB"));
    EXPECT_THAT(phone().takeCalls(), Contains("installApk " + saved).Times(1));
    EXPECT_EQ(std::filesystem::file_size(saved), 1024u * 1024);
    EXPECT_THAT(fetchedPackages(), IsEmpty());
    EXPECT_TRUE(sees("本地下载")) << "who backs out of the installer must not be left with a bar that stands";

    shutDown();
    // The flag is set again for this launch but the file is not served again, and the player must
    // be told that the download failed.
    standIn().login.reinstall = true;
    tryLogin();
    tap("本地下载");
    wait(1);
    EXPECT_TRUE(sees("下载新版本失败，请稍候重试！"));
}

TEST_F(Update, OnlyAWebAddressIsHandedToTheSystem) {
    usePhone(Platform::Android, "1");
    standIn().web.serve("/reinstall/reinstall", R"({"ret":1,"msg":{"reinstall":true,"downloadUrl":"file:///etc"}})");
    tryLogin();
    tap(sees("前往下载") ? "前往下载" : "浏览器下载");
    EXPECT_THAT(phone().takeCalls(), Not(Contains(HasSubstr("openUrl"))));
}

TEST_F(Update, ADesktopHandsTheDownloadPageToTheBrowserAsOneWordOrLeaves) {
    const TempFolder bin;
    const String heard = bin.path() + "heard";
    // Stands in for the desktop's own command and reports the number of its arguments and the
    // first of them. /bin/sh is named in full and echo is built into the shell, so the script does
    // not need the real PATH.
    std::ofstream(bin.path() + "xdg-open") << "#!/bin/sh\necho \"$#:$1\" > " << heard << "\n";
    std::filesystem::permissions(bin.path() + "xdg-open", std::filesystem::perms::owner_all);
    // Opening a pipe waits for the other side, so getline() below needs no polling. The script
    // waits as well, so the tap would hang if the game waited for the script to end.
    ASSERT_EQ(mkfifo(heard.c_str(), S_IRWXU), 0);
    // This is a copy because setenv() may invalidate the pointer that getenv() returns.
    const String path = std::getenv("PATH");
    setenv("PATH", bin.path().c_str(), 1);

    standIn().web.serve("/reinstall/reinstall",
                        R"({"ret":1,"msg":{"reinstall":true,"downloadUrl":"http://a/b c;$x"}})");
    tryLogin();
    tap("前往下载");
    setenv("PATH", path.c_str(), 1);
    String line;
    std::getline(std::ifstream(heard), line);
    // The 1 stands for a single argument: a shell given the bare address would have split it at
    // the blank and the semicolon and replaced $x.
    EXPECT_EQ(line, "1:http://a/b c;$x/xarq_1_1.apk");

    tap("退出");
    EXPECT_TRUE(engine().hasQuit());
}

}  // namespace
}  // namespace ovri
