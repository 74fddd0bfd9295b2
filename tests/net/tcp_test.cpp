#include <poll.h>

#include "engine/net.h"
#include "engine/socket.h"
#include "tests/support/EngineTest.h"

namespace ovri {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class TcpTest : public EngineTest {
protected:
    TcpTest() {
        client->setEvents({.connected = [this] { heard.push_back("connected"); },
                           .failed = [this] { heard.push_back("failed"); },
                           .data = [this](std::string_view bytes) { heard.emplace_back(bytes); },
                           .closed = [this] { heard.push_back("closed"); }});
    }

    void connect() {
        client->connect("localhost", server.port());
        step();
        ASSERT_THAT(take(), ElementsAre("connected"));
        ASSERT_TRUE(peer);
    }

    std::vector<String> take() { return std::exchange(heard, {}); }

    std::vector<String> heard;
    std::unique_ptr<TcpClient> client = std::make_unique<TcpClient>();
    std::unique_ptr<TcpClient> peer;
    TcpServer server{0, [this](auto accepted) { peer = std::move(accepted); }};
};

TEST_F(TcpTest, DataIsGatheredOverTheIntervalAndClosedComesLast) {
    client->setPollInterval(0.1);
    connect();
    for (const char* letter : {"a", "b", "c", "d", "e", "f"}) {
        peer->send(letter);
        step();
    }
    peer.reset();
    wait(1);
    EXPECT_THAT(take(), ElementsAre("ab", "cde", "f", "closed"));
    EXPECT_FALSE(client->connected());
    EXPECT_FALSE(client->send("late"));
}

TEST_F(TcpTest, ASendIsNotBrokenWhileThePeersLastWordsAreUnheard) {
    connect();
    client->send("never read");
    peer->send("kicked out");
    peer.reset();
    EXPECT_EQ(client->send("heartbeat"), 0U);
    step();
    EXPECT_THAT(take(), ElementsAre("kicked out", "closed"));
}

TEST_F(TcpTest, MuchDataIsTakenInPartsAndArrivesWhole) {
    connect();
    String sent;
    for (int i = 0; sent.size() < 3'000'000; ++i) sent += std::to_string(i);
    for (std::string_view rest = sent; !rest.empty(); step()) rest.remove_prefix(peer->send(rest).value());
    String received;
    for (const auto& part : heard) received += part;
    EXPECT_TRUE(received == sent);
}

TEST_F(TcpTest, CloseIsSilentAndEndsAPendingConnect) {
    client->connect("127.0.0.1", server.port());
    client->close();
    wait(3);
    connect();
    peer->send("unheard");
    client->close();
    wait(3);
    EXPECT_THAT(take(), IsEmpty());
    EXPECT_FALSE(peer->connected());
}

TEST_F(TcpTest, AHandlerMayEndItsClient) {
    connect();
    client->setEvents({.data =
                           [this](std::string_view bytes) {
                               client.reset();
                               heard.emplace_back(bytes);
                           },
                       .closed = [this] { heard.push_back("closed"); }});
    peer->send("bye");
    peer.reset();
    step(2);
    EXPECT_THAT(take(), ElementsAre("bye"));
}

TEST_F(TcpTest, AFailureComesOnceAndInTheNextFrame) {
    const int unused = TcpServer(0, {}).port();
    const std::pair<String, int> targets[] = {{"127.0.0.1", unused}, {"localhost", 65536 + server.port()}, {"", 80}};
    for (const auto& [host, port] : targets) {
        client->connect(host, port);
        EXPECT_THAT(take(), IsEmpty());
        step();
        EXPECT_THAT(take(), ElementsAre("failed")) << host;
        wait(3);
    }
    EXPECT_THAT(take(), IsEmpty());
    EXPECT_EQ(TcpServer(server.port(), {}).port(), 0);
}

TEST_F(TcpTest, TalksToAServerOutsideTheLoop) {
    const auto listener = listenOnLoopback(0);
    client->connect("127.0.0.1", portOf(listener));
    step();
    EXPECT_EQ(client->send("ping"), 4U);

    Descriptor far;
    while (!far) far = acceptFrom(listener);
    pollfd watch{.fd = far.get(), .events = POLLIN};
    ::poll(&watch, 1, -1);
    String bytes(4, '\0');
    EXPECT_EQ(::read(far.get(), bytes.data(), bytes.size()), 4);
    EXPECT_EQ(::write(far.get(), bytes.data(), bytes.size()), 4);
    far = {};
    while (client->connected()) step();
    EXPECT_THAT(take(), ElementsAre("connected", "ping", "closed"));
}

TEST_F(TcpTest, AConnectThatNobodyAnswersTimesOutOnTheLoopsClock) {
    // With its queue full, a listener ignores further callers.
    const auto listener = listenOnLoopback(0);
    ::listen(listener.get(), 0);
    TcpClient filler;
    filler.connect("127.0.0.1", portOf(listener));
    step();

    client->connect("127.0.0.1", portOf(listener));
    step(2 * GAME_FRAME_RATE - 1);
    EXPECT_THAT(take(), IsEmpty());
    step();
    EXPECT_THAT(take(), ElementsAre("failed"));
}

}  // namespace
}  // namespace ovri
