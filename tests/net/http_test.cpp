#include "engine/files.h"
#include "engine/net.h"
#include "standin/HttpServer.h"
#include "tests/support/EngineTest.h"
#include "tests/support/FullDisk.h"

namespace ovri {
namespace {

using testing::AllOf;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;
using Manner = HttpServer::Manner;
using Response = HttpServer::Response;

class HttpTest : public EngineTest {
protected:
    HttpTest() {
        server.serve("/hello", "你好");
        server.serve("/big", big);
    }

    HttpResult fetch(const HttpRequest& request) {
        std::optional<HttpResult> result;
        http(
            request,
            [this](Int64 current, Int64 total) { progress.push_back(100 * current / std::max<Int64>(total, 1)); },
            [&](const HttpResult& answer) { result = answer; });
        for (frames = 0; !result; ++frames) step();
        return *result;
    }

    std::vector<String> downloads() { return files().list(files().writablePath() + "down"); }
    std::optional<String> saved() { return files().read(files().writablePath() + "down/big"); }

    const String big = String(300'000, 'x').append("end");
    HttpServer server;
    std::vector<Int64> progress;
    int frames = 0;
};

TEST_F(HttpTest, GetAndPostCarryTheirQuery) {
    server.route("/echo",
                 [](const auto& request) { return Response{.body = request.parameter("name") + request.body}; });
    const auto got = fetch({.url = server.url("/echo?a&name=" + percentEncode("军 &+"))});
    EXPECT_TRUE(got.ok);
    EXPECT_EQ(got.status, 200);
    EXPECT_EQ(got.body, "军 &+");
    EXPECT_EQ(fetch({.url = server.url("/echo?name=a+b"), .method = HttpRequest::Method::Post}).body, "a b");
    EXPECT_THAT(server.takeJournal(), ElementsAre("GET /echo?a&name=%E5%86%9B%20%26%2B", "POST /echo?name=a+b"));
}

TEST_F(HttpTest, TheSameRequestAlwaysTakesTheSameFrames) {
    std::set<std::pair<int, std::vector<Int64>>> courses;
    for (int i = 0; i < 50; ++i) {
        fetch({.url = server.url("/big"), .saveAs = "down/big"});
        courses.emplace(frames, std::exchange(progress, {}));
    }
    ASSERT_EQ(courses.size(), 1U);
    EXPECT_THAT(courses.begin()->second, ElementsAre(43, 87, 100));
    EXPECT_TRUE(saved() == big);
    EXPECT_THAT(downloads(), ElementsAre("big"));
}

TEST_F(HttpTest, TheTimeOutCountsSilenceOnTheLoopsClock) {
    server.setManner("/hello", Manner::Silent);
    EXPECT_FALSE(fetch({.url = server.url("/hello")}).ok);
    EXPECT_NEAR(frames, 30 * GAME_FRAME_RATE, 1);

    server.setManner("/hello", Manner::ByteByByte);
    EXPECT_EQ(fetch({.url = server.url("/hello"), .timeout = 0.2}).body, "你好");
    EXPECT_GT(frames, GAME_FRAME_RATE);
}

TEST_F(HttpTest, AFailureIsOneLineWithoutSecretsAndKeepsTheOldFile) {
    files().write("down/big", "old");
    const String local = "file://" + files().writablePath() + "down/big";
    server.setManner("/big", Manner::CloseInTheMiddle);
    server.route("/away", [&](const auto&) { return Response{.status = 302, .location = local}; });
    server.route("/circle", [](const auto&) { return Response{.status = 302, .location = "/circle"}; });
    server.route("/busy", [](const auto&) { return Response{.status = 503, .body = "later"}; });
    const String refused = "http://user:secret@127.0.0.1:" + std::to_string(HttpServer().port());

    const std::pair<String, int> cases[] = {
        {server.url("/big"), 200},
        {server.url("/away"), 302},
        {server.url("/circle"), 302},
        {server.url("/busy"), 503},
        {server.url("/unknown"), 404},
        {refused, 0},
        {local, 0},
        {"http://", 0},
    };
    for (const auto& [url, status] : cases) {
        for (const char* saveAs : {"", "down/big"}) {
            SCOPED_TRACE(url);
            const auto result = fetch({.url = url + "?token=secret", .saveAs = saveAs});
            EXPECT_FALSE(result.ok);
            EXPECT_EQ(result.status, status);
            EXPECT_EQ(result.body, "");
            EXPECT_THAT(result.error, AllOf(Not(IsEmpty()), Not(HasSubstr("secret"))));
            EXPECT_THAT(takeLog(), ElementsAre(Not(HasSubstr("secret"))));
            EXPECT_EQ(saved(), "old");
            EXPECT_THAT(downloads(), ElementsAre("big"));
        }
    }
}

TEST_F(HttpTest, ADownloadThatCannotBeSavedFails) {
    EXPECT_THAT(fetch({.url = server.url("/hello"), .saveAs = "../outside"}).error, HasSubstr("Cannot save"));
    const FullDisk full(200'000);
    EXPECT_THAT(fetch({.url = server.url("/big"), .saveAs = "down/big"}).error, HasSubstr("Cannot save"));
    EXPECT_THAT(downloads(), IsEmpty());
}

TEST_F(HttpTest, AfterCancelNothingIsCalledAndNothingIsLeft) {
    for (const char* path : {"/big", "/hello"}) {
        int calls = 0;
        Job job;
        const auto cancel = [&](Int64, Int64) {
            ++calls;
            job.cancel();
        };
        job = http({.url = server.url(path), .saveAs = "down/big"}, cancel, [](const auto&) { FAIL(); });
        wait(40);
        EXPECT_EQ(calls, 1);
        EXPECT_THAT(downloads(), IsEmpty());
    }
}

TEST_F(HttpTest, ThisMachineIsReachedPastAProxyAlsoAfterARedirect) {
    HttpServer proxy;
    const String target = "http://localhost:" + std::to_string(server.port()) + "/hello";
    server.route("/moved", [&](const auto&) { return Response{.status = 301, .location = target}; });
    ::setenv("http_proxy", proxy.url().c_str(), 1);
    ::setenv("no_proxy", "", 1);
    EXPECT_EQ(fetch({.url = server.url("/moved")}).body, "你好");
    fetch({.url = "http://far.invalid/page"});
    ::unsetenv("http_proxy");
    EXPECT_THAT(proxy.takeJournal(), ElementsAre("GET http://far.invalid/page"));
}

TEST_F(HttpTest, TheEngineMayEndInTheMiddleOfADownload) {
    const Files remains(files().writablePath());
    http({.url = server.url("/big"), .saveAs = "down/big"}, {}, [](const auto&) { FAIL(); });
    step(3);
    EXPECT_THAT(downloads(), ElementsAre("big.part"));
    endEngine();
    EXPECT_THAT(remains.list(remains.writablePath() + "down"), IsEmpty());
}

}  // namespace
}  // namespace ovri
