#include <sys/wait.h>

#include <filesystem>
#include <thread>

#include "engine/files.h"
#include "engine/net.h"
#include "standin/zip.h"
#include "tests/support/EngineTest.h"
#include "tests/support/FullDisk.h"
#include "tests/support/PoorDisk.h"

namespace ovri {
namespace {

using testing::AnyOf;
using testing::ElementsAre;
using testing::SizeIs;
namespace fs = std::filesystem;
using Tree = std::map<String, String>;

class UnzipTest : public EngineTest {
protected:
    UnzipTest() { restore(); }

    void restore() {
        files().deleteFolder("updates/content");
        for (const auto& [name, bytes] : old) files().write("updates/content/" + name, bytes);
    }

    bool unpack(const String& folder = "updates/content/") {
        std::optional<bool> result;
        unzip(
            "pack.zip", folder,
            [this](Int64 current, Int64 total) {
                progress = {current, total};
            },
            [&](bool ok) { result = ok; });
        while (!result) step();
        return *result;
    }

    /// All files below a folder, with their bytes.
    Tree tree(const String& folder = "updates/content") {
        Tree found;
        for (const auto& entry : fs::recursive_directory_iterator(root + folder)) {
            if (const auto bytes = files().read(entry.path().string())) {
                found[entry.path().lexically_relative(root + folder)] = *bytes;
            }
        }
        return found;
    }

    void expectUntouched() {
        EXPECT_EQ(tree(), old);
        EXPECT_THAT(tree(""), SizeIs(old.size() + 1));  // and the archive
        EXPECT_THAT(takeLog(), SizeIs(1));
    }

    /// Unpacks in another process, and kills that as soon as `sign` exists.
    void unpackUntilKilled(const String& sign) {
        const pid_t child = ::fork();
        if (child == 0) ::_exit(unpack() ? 0 : 1);
        for (std::error_code error; !fs::exists(root + sign, error); std::this_thread::yield()) {
            if (::waitpid(child, nullptr, WNOHANG) == child) return;
        }
        ::kill(child, SIGKILL);
        ::waitpid(child, nullptr, 0);
    }

    const String root = files().writablePath();
    const Tree old{{"res/kept", "kept"}, {"res/replaced", "old"}, {"other/kept", "too"}};
    std::pair<Int64, Int64> progress;
};

TEST_F(UnzipTest, MergesIntoTheFolderAndTheNewFilesAreFoundAtOnce) {
    files().write("shipped/图/a", "shipped");
    files().setSearchPaths({root + "updates/content/res", root + "shipped"});
    files().write("pack.zip", zipArchive({{"res/", ""}, {"res/replaced", "new"}, {"res/图/a", "updated"}}));
    EXPECT_EQ(files().read("图/a"), "shipped");

    EXPECT_TRUE(unpack());
    EXPECT_EQ(tree("updates"), (Tree{{"content/res/kept", "kept"},
                                     {"content/other/kept", "too"},
                                     {"content/res/replaced", "new"},
                                     {"content/res/图/a", "updated"}}));
    EXPECT_EQ(files().read("图/a"), "updated");
    EXPECT_EQ(progress, (std::pair<Int64, Int64>{3, 3}));

    EXPECT_TRUE(unpack(root + "/brand/new"));
    EXPECT_THAT(tree("brand/new"), SizeIs(2));
}

TEST_F(UnzipTest, ABadArchiveChangesNothing) {
    const ZipEntry good{"res/replaced", "new"};
    const String whole = zipArchive({good, {"res/last", "some bytes"}});
    String flipped = whole;
    flipped[flipped.find("some bytes")] ^= 1;
    const std::pair<const char*, String> cases[] = {
        {"parent", zipArchive({good, {"res/../../escaped", "x"}})},
        {"parent, other slash", zipArchive({good, {"..\\escaped", "x"}})},
        {"absolute", zipArchive({good, {root + "escaped", "x"}})},
        {"link", zipArchive({good, {"res/up", root, true}})},
        {"file as folder", zipArchive({good, {"res/replaced/below", "x"}})},
        {"cut off", whole.substr(0, whole.size() / 2)},
        {"flipped bit", flipped},
        {"no zip", "<html>Not found</html>"},
        {"empty", ""},
    };
    for (const auto& [name, bytes] : cases) {
        SCOPED_TRACE(name);
        files().write("pack.zip", bytes);
        EXPECT_FALSE(unpack());
        expectUntouched();
    }
    files().write("pack.zip", whole);
    EXPECT_FALSE(unpack("../outside"));
    expectUntouched();
}

TEST_F(UnzipTest, AFullDiskChangesNothing) {
    files().write("pack.zip", zipArchive({{"res/replaced", "new"}, {"res/large", String(100'000, 'x')}}));
    {
        const FullDisk full(50'000);
        EXPECT_FALSE(unpack());
    }
    expectUntouched();
}

TEST_F(UnzipTest, WhatWouldFillTheDeviceIsRefusedAndLeavesNothing) {
    files().write("pack.zip", zipArchive({{"res/replaced", "new"}, {"res/large", String(1'000'000, 'x')}}));
    const PoorDisk::Options cases[] = {
        {.room = 1'900'000},                           // as much must stay free
        {.room = 2'200'000, .lostEachLook = 100'000},  // others write at the same time
    };
    for (const auto& options : cases) {
        const PoorDisk disk(options);
        EXPECT_FALSE(unpack());
        expectUntouched();
    }
    const PoorDisk disk({.room = 2'100'000});
    EXPECT_TRUE(unpack());
}

TEST_F(UnzipTest, FoldersThatCannotBeSwappedAreMovedOneAfterTheOther) {
    files().write("pack.zip", zipArchive({{"res/replaced", "new"}}));
    Tree complete = old;
    complete["res/replaced"] = "new";
    if (const pid_t child = ::fork(); child == 0) {
        const PoorDisk disk({.folders = PoorDisk::Folders::DieBetweenTwoMoves});
        ::_exit(unpack() ? 0 : 1);
    } else {
        int status = 0;
        ::waitpid(child, &status, 0);
        EXPECT_TRUE(WIFSIGNALED(status));
    }
    EXPECT_FALSE(fs::exists(root + "updates/content"));
    finishUnzip(root + "updates/content");
    EXPECT_EQ(tree(), old);
    EXPECT_THAT(tree("updates"), SizeIs(old.size()));

    const PoorDisk disk({.folders = PoorDisk::Folders::MoveSingly});
    EXPECT_TRUE(unpack());
    EXPECT_EQ(tree(), complete);
    EXPECT_THAT(tree("updates"), SizeIs(complete.size()));
}

TEST_F(UnzipTest, TwoAtOnceBothArrive) {
    files().write("first.zip", zipArchive({{"first", "1"}}));
    files().write("pack.zip", zipArchive({{"second", "2"}}));
    unzip("first.zip", "updates/content", {}, {});
    EXPECT_TRUE(unpack());
    EXPECT_THAT(files().list(root + "updates/content"), ElementsAre("first", "second"));
}

TEST_F(UnzipTest, AKillLeavesTheOldFolderOrTheCompleteNewOne) {
    std::vector<ZipEntry> entries{{"res/replaced", "new"}};
    for (int i = 1; i <= 20; ++i) entries.push_back({"res/" + std::to_string(i), String(5'000, 'x')});
    Tree complete = old;
    for (const auto& entry : entries) complete[entry.name] = entry.bytes;
    files().write("pack.zip", zipArchive(entries));

    // While it unpacks, while it takes over the old files, and just after the swap.
    for (const String sign : {".unpacking", ".unpacking/res/10", ".unpacking/res/20", ".unpacking/other", "/res/1"}) {
        SCOPED_TRACE(sign);
        restore();
        unpackUntilKilled("updates/content" + sign);
        EXPECT_THAT(tree(), AnyOf(old, complete));

        EXPECT_TRUE(unpack());
        EXPECT_EQ(tree(), complete);
        EXPECT_THAT(tree("updates"), SizeIs(complete.size()));
    }
}

}  // namespace
}  // namespace ovri
