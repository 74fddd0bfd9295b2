/*
 * Exercises file access inside a writable folder, the key-value store built on it, and the digest
 * and text encodings. The file tests cover search paths, names that try to leave the folder, and
 * writes that fail or compete. The storage tests reopen the store from the same files to see what
 * really reached the disk, and damage its file to see that it starts empty.
 */
#include "engine/files.h"

#include <filesystem>

#include "engine/digest.h"
#include "engine/sidefile.h"
#include "engine/storage.h"
#include "tests/support/EngineTest.h"
#include "tests/support/FullDisk.h"

namespace ovri {
namespace {

using namespace std::string_literals;
using testing::ElementsAre;
using testing::SizeIs;
namespace fs = std::filesystem;

class FilesTest : public EngineTest {
protected:
    const String root = files().writablePath();
};

TEST_F(FilesTest, EarlierSearchPathsShadowLaterOnes) {
    // The doubled slashes must not matter: the file written below as update/res/config/b.json is
    // found through this path.
    files().setSearchPaths({root + "/update//res", root + "shipped/"});
    files().write("shipped/config/b.json", "old");
    files().write("shipped/config/a.json", "a");
    files().write("shipped/config/deeper/c.json", "c");
    EXPECT_EQ(files().read("config/b.json"), "old");

    files().write("update/res/config/b.json", "new");
    EXPECT_EQ(files().read("config/b.json"), "new");
    // The two folders are merged into one sorted list in which b.json appears once and the
    // subfolder is left out.
    EXPECT_THAT(files().list("config"), ElementsAre("a.json", "b.json"));
    EXPECT_FALSE(files().exists("config/A.json"));
    EXPECT_FALSE(files().exists("config"));

    EXPECT_TRUE(files().deleteFolder(root + "/update"));
    // Once the newer copy is gone the older one must be found again, so a remembered lookup may
    // not outlast the deletion.
    EXPECT_EQ(files().read("config/b.json"), "old");
}

TEST_F(FilesTest, NoNameLeadsOutside) {
    files().write("secret", "kept");
    // Shares the leading text "home" with the inner root, so comparing paths by bare prefix would
    // let it through. Both secrets exist, so a failed read means refusal and not absence.
    files().write("home2/secret", "kept");
    Files inner(root + "home");
    inner.setSearchPaths({root + "home"});
    ASSERT_TRUE(inner.write("sub/a..b", "fine"));

    // The last name holds a zero byte; cut off there, it would become the existing "sub/a..b". Two
    // dots within a name are allowed, as that file shows.
    for (const String& name : {"../secret"s, "sub/../../secret"s, root + "secret", root + "home/../secret",
                               root + "home2/secret", ".."s, "."s, ""s, "..\\secret"s, "sub/a..b\0.png"s}) {
        SCOPED_TRACE(name);
        EXPECT_FALSE(inner.read(name));
        EXPECT_FALSE(inner.write(name, "changed"));
        EXPECT_FALSE(inner.makeFolder(name));
        EXPECT_FALSE(inner.deleteFile(name));
        EXPECT_FALSE(inner.deleteFolder(name));
    }
    EXPECT_EQ(files().read(root + "secret"), "kept");
    EXPECT_EQ(inner.read("sub/a..b"), "fine");
}

TEST_F(FilesTest, AFailedWriteKeepsTheOldBytes) {
    files().write("notes/a", "old");
    {
        const FullDisk full(100);
        EXPECT_FALSE(files().write("notes/a", String(200, 'x')));
    }
    EXPECT_EQ(files().read(root + "notes/a"), "old");
    // No partly written side file may stay behind in the folder.
    EXPECT_THAT(files().list(root + "notes"), ElementsAre("a"));
    EXPECT_THAT(takeLog(), SizeIs(1));
}

TEST_F(FilesTest, OfTwoWritersTheEarlierCannotPublishTheLaterOnesHalf) {
    std::optional<SideFile> earlier(root + "a");
    SideFile later(root + "a");
    later.append("half");
    // The later writer has taken over the side file, so the earlier one may neither publish it
    // nor, when destroyed, delete it.
    EXPECT_FALSE(earlier->commit());
    earlier.reset();
    later.append(" and half");
    EXPECT_TRUE(later.commit());
    EXPECT_EQ(files().read(root + "a"), "half and half");
}

using StorageTest = FilesTest;

TEST_F(StorageTest, ValuesOutliveTheProgramAndOnlyTheUserMayReadThem) {
    // Colons, a line break, a zero byte and invalid UTF-8 would break a store that relied on
    // separators or C strings.
    const String bytes = "3:a\n\0\xff"s + String(2'000'000, ':');
    {
        Storage first(files());
        first.setText("聊天\n1:", bytes);
        first.setText("empty", "");
        // This is -(2^53 + 1), which a double can't hold, so integers may not pass through one.
        first.setInteger("id", -9'007'199'254'740'993);
        first.setBool("on", false);
        first.setBool("gone", true);
        first.erase("gone");
    }
    const Storage second(files());
    // Compared inside EXPECT_TRUE so that a failure doesn't print two million bytes.
    EXPECT_TRUE(second.getText("聊天\n1:") == bytes);
    EXPECT_EQ(second.getText("empty", "fallback"), "");
    EXPECT_EQ(second.getInteger("id"), -9'007'199'254'740'993);
    // A stored boolean is no integer, so the fallback 7 comes back.
    EXPECT_EQ(second.getInteger("on", 7), 7);
    EXPECT_FALSE(second.getBool("on", true));
    EXPECT_TRUE(second.getBool("gone", true));
    EXPECT_FALSE(second.has("gone"));
    EXPECT_EQ(fs::status(root + "storage").permissions(), fs::perms::owner_read | fs::perms::owner_write);
}

TEST_F(StorageTest, ADamagedStoreStartsEmpty) {
    Storage(files()).setText("version", "102");
    const String sound = files().read(root + "storage").value();
    String flipped = sound;
    flipped[flipped.size() - 2] ^= 1;

    // An empty file counts as damaged too. The last text begins with 2^64 - 1, to which nothing
    // can be added without wrapping round.
    for (const String& damaged : {""s, sound.substr(0, sound.size() - 3), flipped, "18446744073709551615:x\n"s}) {
        files().write("storage", damaged);
        EXPECT_FALSE(Storage(files()).has("version"));
        EXPECT_THAT(takeLog(), SizeIs(1));
    }
}

TEST_F(StorageTest, AFailedFlushIsMadeUpForInTheBackground) {
    storage().setText("account", String(200, 'x'));
    {
        const FullDisk full(100);
        EXPECT_FALSE(storage().flush());
    }
    // No value has changed since the failed flush, so the store must remember that it still has
    // something to write.
    send(AppEvent::Background);
    EXPECT_TRUE(Storage(files()).has("account"));
}

using DigestTest = FilesTest;

TEST_F(DigestTest, Md5OfBytesAndOfFiles) {
    EXPECT_EQ(md5("abc"), "900150983cd24fb0d6963f7d28e17f72");
    files().write("long", String(1'000'000, 'a'));
    EXPECT_EQ(md5OfFile(root + "long"), "7707d6ae4e027c70eea2a935c2296f21");
    EXPECT_FALSE(md5OfFile(root + "missing"));
    EXPECT_FALSE(md5OfFile(root));
}

TEST_F(DigestTest, Base64) {
    const std::pair<String, String> pairs[] = {{"", ""}, {"f", "Zg=="}, {"fo", "Zm8="}, {"\xff\0\0"s, "/wAA"}};
    for (const auto& [bytes, text] : pairs) {
        EXPECT_EQ(toBase64(bytes), text);
        EXPECT_EQ(fromBase64(text), bytes);
    }
    // Decoding skips foreign characters and misplaced padding and doesn't need the final "=".
    for (const char* untidy : {"Zm8", "Zm\r\n8=", " Z=m!8=="}) EXPECT_EQ(fromBase64(untidy), "fo") << untidy;
    // The fifth character brings only six bits, too few for a byte, and is dropped.
    EXPECT_EQ(fromBase64("Zm9vY"), "foo");
}

TEST_F(DigestTest, PercentEncoding) {
    EXPECT_EQ(percentEncode("a-Z_9.~ &=/+%军"), "a-Z_9.~%20%26%3D%2F%2B%25%E5%86%9B");
    // Malformed escapes stay as they are, including "%-1", which a number parser might accept.
    // Decoding runs once, so "%2520" becomes "%20" and not a space.
    EXPECT_EQ(percentDecode("%e5%86%9B%zz%-1%2520%4"), "军%zz%-1%20%4");
}

}  // namespace
}  // namespace ovri
