/*
 * Runs LoaderManager against an HttpServer that the fixture fills with a list, a large file and
 * two archives. The handlers from noting() write each event as a line into heard, and outcome()
 * lets a second pass and hands those lines over. Each expectation therefore covers just the events
 * since the previous outcome(). The server's journal shows separately how many requests really
 * reached it.
 */
#include "engine/files.h"
#include "ovri/core/LoaderManager.h"
#include "standin/HttpServer.h"
#include "standin/zip.h"
#include "tests/support/EngineTest.h"

namespace ovri {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;

class LoaderManagerTest : public EngineTest {
protected:
    LoaderManagerTest() {
        server.serve("/list", "servers");
        server.serve("/pkg/game.apk", String(200'000, 'x'));
        server.serve("/1.zip", zipArchive({{"a", "one"}}));
        server.serve("/2.zip", zipArchive({{"b", "two"}}));
    }

    /// Handlers that note "CALLER EVENT PERCENT".
    LoaderManager::Options noting(const String& caller) {
        // The caller's name is captured by copy because the handlers run long after noting() has
        // returned. percent is a fraction, hence the factor of 100.
        const auto note = [this, caller](std::string_view event, const LoaderData& data) {
            heard.push_back(caller + " " + String(event) + " " + std::to_string(std::lround(data.percent * 100)));
            last = data;
        };
        return {.progress = note, .complete = note, .error = note};
    }

    std::vector<String> outcome() {
        wait(1);
        // Emptying heard here keeps one step's events out of the next expectation.
        return std::exchange(heard, {});
    }

    std::optional<String> saved(const String& name) { return files().read(files().writablePath() + name); }

    // Must stand before list, which is built from its url. It also outlives manager, since members
    // are destroyed in reverse order.
    HttpServer server;
    LoaderManager manager;
    const String list = server.url("/list?p=1");
    std::vector<String> heard;
    LoaderData last;
};

TEST_F(LoaderManagerTest, OnlyTheFirstCallerOfABusyUrlHearsAndTheNextLoaderIsFresh) {
    manager.request(list, noting("first"));
    // The URL is still busy, so this call is dropped: its handlers stay silent and the journal
    // shows a single request.
    manager.request(list, noting("second"));
    EXPECT_THAT(outcome(), ElementsAre("first Loader_Success 100"));
    EXPECT_EQ(last.dataString, "servers");
    EXPECT_EQ(last.loaderId, list);
    EXPECT_THAT(server.takeJournal(), SizeIs(1));

    server.setManner("/list", HttpServer::Manner::CloseInTheMiddle);
    // The first loader has ended, so the same URL gets a new one with its own handlers. The single
    // journal entry below shows that a failure is not retried.
    manager.request(list, noting("third"));
    EXPECT_THAT(outcome(), ElementsAre(testing::StartsWith("third Loader_Error")));
    EXPECT_NE(last.message, "");
    EXPECT_THAT(server.takeJournal(), SizeIs(1));
}

TEST_F(LoaderManagerTest, ALoaderEndsWhateverItsLastHandlerDoes) {
    // Covers no handler, one that throws, one that requests the same URL again, and one that
    // clears the manager while it is being called.
    const LoaderHandler handlers[] = {
        {},
        [](auto&&...) { throw Error("bad handler"); },
        [this](auto&&...) { manager.request(list, noting("repeated")); },
        [this](auto&&...) { manager.clear(); },
    };
    for (const auto& handler : handlers) {
        manager.request(list, {.complete = handler});
        // Even "repeated" is not heard: the loader still counts as busy while its own handler
        // runs. The next request shows that it is released afterwards.
        EXPECT_THAT(outcome(), IsEmpty());
        manager.request(list, noting("next"));
        EXPECT_THAT(outcome(), ElementsAre("next Loader_Success 100"));
    }
    EXPECT_THAT(takeErrors(), SizeIs(1));
}

TEST_F(LoaderManagerTest, ADownloadReportsItsProgress) {
    manager.load(server.url("/pkg/game.apk"), "new/game.apk", noting("apk"));
    EXPECT_THAT(outcome(), ElementsAre("apk Loader_Progress 66", "apk Loader_Progress 100", "apk Loader_Success 100"));
    // A download is identified by its file name, a plain request by its whole URL.
    EXPECT_EQ(last.loaderId, "game.apk");
    EXPECT_EQ(last.currSize, 200'000);
    EXPECT_EQ(last.totalSize, 200'000);
    EXPECT_EQ(saved("new/game.apk").value().size(), 200'000U);
}

TEST_F(LoaderManagerTest, ABatchKeepsItsLoaderUntilItIsUnpacked) {
    std::vector<LoaderData> batch{{server.url("/1.zip"), "packs/1.zip"}, {server.url("/2.zip"), "packs/2.zip"}};
    manager.loadBatch(batch, noting("batch"));
    EXPECT_THAT(outcome(),
                ElementsAre("batch Loader_Progress 50", "batch Loader_Progress 100", "batch Loader_Success 100"));
    // The batch loader is still alive after loading, so the events go to the handlers given to
    // loadBatch and these are ignored. Once unpacking has ended, a new call gets its own handlers,
    // as "again" shows below.
    manager.decompressBatch(batch, noting("unheard"));
    EXPECT_THAT(outcome(), ElementsAre("batch Decompress_Progress 50", "batch Decompress_Progress 100",
                                       "batch Decompress_Success 100"));
    EXPECT_EQ(last.loaderId, "1.zip");
    EXPECT_EQ(saved("packs/2/b"), "two");

    files().write("packs/1.zip", "damaged");
    manager.decompressBatch(batch, noting("again"));
    // The second archive is intact, yet the damaged first one ends the batch with no progress
    // reported.
    EXPECT_THAT(outcome(), ElementsAre("again Decompress_Error 0"));
}

TEST_F(LoaderManagerTest, ClearAndDisposeSilenceWhatIsAtWork) {
    manager.request(list, noting("cleared"));
    manager.request(server.url("/list?p=2"), noting("spared"));
    // Loaders are told apart by the full URL, so the one with p=2 goes on. Clearing an unknown URL
    // does nothing.
    manager.clear(list);
    manager.clear("http://unknown");
    EXPECT_THAT(outcome(), ElementsAre("spared Loader_Success 100"));

    manager.load(server.url("/pkg/game.apk"), "game.apk", noting("disposed"));
    step();
    manager.dispose();
    EXPECT_THAT(outcome(), IsEmpty());
    EXPECT_FALSE(saved("game.apk"));
}

}  // namespace
}  // namespace ovri
