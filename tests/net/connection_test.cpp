#include "engine/owner.h"
#include "ovri/net/LogSocket.h"
#include "ovri/net/NetSocket.h"
#include "ovri/net/Proto/Fight.h"
#include "ovri/net/Proto/Player.h"
#include "standin/GameServer.h"
#include "standin/Replies.h"
#include "tests/support/EngineTest.h"

namespace ovri {
namespace {

using namespace std::string_literals;
using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

const String HOST = "127.0.0.1";
// Time given to wait() for a message to travel there and its answer to come back.
constexpr double ROUND_TRIP = 0.3;

// A whole frame of 12 bytes: 8 of header and 4 for the code.
String errorFrame(UInt32 code) {
    const ErrCodeNotify message{code};
    return *encodeFrame(message.opcode, &message);
}

/// A connection and its server. `heard` is all that the connection and the bus have told, in order.
class Connection : public EngineTest {
protected:
    Connection() {
        net->addEventListener(NetEvent::NET_CONNECT_OK, [this] { heard.push_back("ok"); });
        net->addEventListener(NetEvent::NET_CONNECT_ERROR, [this] { heard.push_back("error"); });
        net->addEventListener(NetEvent::NET_CONNECT_CLOSED, [this] { heard.push_back("closed"); });
        listener.addEvent<ErrCodeNotify>([this](ErrCodeNotify& push) { heard.push_back(std::to_string(push.code)); });
    }

    // Records only the names of these messages, for tests where the contents do not matter.
    template <class... Messages>
    void listenTo() {
        (listener.addEvent<Messages>([this] { heard.emplace_back(ProtoFactory::find(Messages::opcode)->name); }), ...);
    }

    void connect() {
        net->doConnect(HOST, server.port());
        // Also takes "ok" out of the list, so later expectations start empty. A failed ASSERT
        // leaves only this helper, and the test itself goes on.
        ASSERT_THAT(hear(), ElementsAre("ok"));
    }

    std::vector<String> hear() {
        wait(ROUND_TRIP);
        // Hands over the list and empties it, so each call returns only what is new since the last
        // one.
        return std::exchange(heard, {});
    }

    GameServer server;
    // Held by pointer so that a test, or a handler in the middle of a dispatch, can destroy or
    // replace it.
    std::unique_ptr<NetSocket> net = std::make_unique<NetSocket>("Net");
    Owner listener;
    std::vector<String> heard;
};

TEST_F(Connection, WhatWasSentBeforeConnectingLeavesInOrder) {
    net->send(AppEventReq{.status = 1});
    net->send(PlayerEnterMainReq{});
    connect();
    // Numbers are little-endian. In the first frame 0a is the length of 10 including the header,
    // 8f 27 is the opcode 0x278F, and 01 00 is the status. The second has no body, so its length
    // is the bare header, 8.
    EXPECT_THAT(server.bytes(), ElementsAre("0a 00 00 00 00 00 8f 27 01 00", "08 00 00 00 00 00 80 27"));
}

TEST_F(Connection, AFrameReachesTheBusAsItsStruct) {
    listener.addEvent<KickOutNotify>([this](KickOutNotify& push) { heard.push_back(toJson(push)); });
    connect();
    // Length 16, two bytes that do not affect the result, opcode 0x2711 = 10001, the reason in
    // four bytes, then a text led by its length in two: 8 + 4 + 2 + 2 = 16.
    server.raw("\x10\0\0\0\x63\0\x11\x27\2\0\0\0\2\0xy"s);
    EXPECT_THAT(hear(), ElementsAre(R"({"reason":2,"desc":"xy"})"));
    EXPECT_THAT(takeLog(), Contains("Recv <<<<<<<<<<<<<< Opcode = 10001, PkgLen = 16"));
}

TEST_F(Connection, FramesMayBeSplitAnywhere) {
    connect();
    const String third = errorFrame(3);
    // Cuts the third frame at each of its 11 inner positions, inside the header as well as the
    // body. The two whole frames before it must arrive without waiting for the rest.
    for (std::size_t at = 1; at < third.size(); ++at) {
        server.raw(errorFrame(1) + errorFrame(2) + third.substr(0, at));
        EXPECT_THAT(hear(), ElementsAre("1", "2"));
        server.raw(third.substr(at));
        EXPECT_THAT(hear(), ElementsAre("3"));
    }
    // Comes from the cut at 9, where the header is complete but 3 of the 12 bytes are still to
    // come.
    EXPECT_THAT(takeLog(), Contains("input:getAvailable() < len, len = 12, input:getAvailable() = 9"));
}

TEST_F(Connection, AFrameThatCannotBeReadOrHandledCostsOnlyItself) {
    listener.addEvent<KickOutNotify>([] { throw Error("handler failed"); });
    connect();
    // An opcode that is not in the catalogue, then a body of three bytes where the code needs
    // four. Since the lengths are right, the reader can step over both.
    server.raw(NetFrame{10105, "abc"}.bytes() + NetFrame{ErrCodeNotify::opcode, "abc"}.bytes());
    server.push(KickOutNotify{});
    server.raw(errorFrame(7));
    EXPECT_THAT(hear(), ElementsAre("7"));
    EXPECT_THAT(takeErrors(), ElementsAre("handler failed"));
    EXPECT_THAT(takeLog(), testing::IsSupersetOf({"No such msg, opcode = 10105", "Decode error, opcode = 10000",
                                                  R"(A handler failed on KickOutNotify {"reason":0,"desc":""})"}));
}

class BrokenStream : public Connection, public testing::WithParamInterface<UInt32> {};

TEST_P(BrokenStream, ClosesOnceAndDispatchesNothingOfThatRead) {
    connect();
    ByteBuffer header;
    // Only the length is bad; the second number completes the 8 bytes of the header. The good
    // frame in front goes out in the same write, and must not be dispatched either.
    header.writeUInt32(GetParam());
    header.writeUInt32(0);
    server.raw(errorFrame(1) + header.getPack());
    EXPECT_THAT(hear(), ElementsAre("closed"));
    EXPECT_FALSE(net->isConnected());
    EXPECT_EQ(server.clientCount(), 0);
}

// 0 and 7 are shorter than the header itself, and MAX_SIZE + 1 is the first length above the
// limit. The last is the largest value the field can hold.
INSTANTIATE_TEST_SUITE_P(Lengths, BrokenStream, testing::Values(0, 7, NetFrame::MAX_SIZE + 1, 0xFFFFFFFF));

TEST_F(Connection, TheLongestFrameArrives) {
    connect();
    // The code is read from the first four zero bytes, and the rest of the body is ignored.
    server.raw(NetFrame{ErrCodeNotify::opcode, String(NetFrame::MAX_SIZE - NetFrame::HEADER_SIZE, '\0')}.bytes());
    // Steps until the message is there, because so large a frame may need longer than one round
    // trip.
    for (int frame = 0; frame < 1000 && heard.empty(); ++frame) step();
    EXPECT_THAT(heard, ElementsAre("0"));
}

TEST_F(Connection, AHandlerMayDestroyItAndTheBatchGoesOn) {
    // The handler destroys the socket that is delivering to it. The error frame behind it must
    // still arrive, and no "closed" is told.
    listener.addEvent<KickOutNotify>([this] { net.reset(); });
    connect();
    server.push(KickOutNotify{});
    server.raw(errorFrame(1));
    EXPECT_THAT(hear(), ElementsAre("1"));
}

TEST_F(Connection, AListenerMayDestroyItOrRemoveAnother) {
    // Declared ahead because the first listener removes the second, whose handle is known only
    // after both are added.
    NetSocket::Handle second = 0;
    net->addEventListener(NetEvent::NET_CONNECT_OK, [&] { net->removeEventListener(second); });
    second = net->addEventListener(NetEvent::NET_CONNECT_OK, [] { ADD_FAILURE() << "removed"; });
    net->addEventListener(NetEvent::NET_CONNECT_OK, [this] { net.reset(); });
    net->addEventListener(NetEvent::NET_CONNECT_OK, [] { ADD_FAILURE() << "destroyed"; });
    // The fixture's listener records "ok", the first removes the second before its turn, and the
    // third destroys the socket, so the fourth must not be reached.
    connect();
    EXPECT_FALSE(net);
}

TEST_F(Connection, ALossIsToldOnceAfterTheLastMessage) {
    connect();
    server.raw(errorFrame(1));
    server.cut();
    net->send(PlayerEnterMainReq{});
    // The message that arrived before the cut is still delivered, and the pending send does not
    // cause a second "closed".
    EXPECT_THAT(hear(), ElementsAre("1", "closed"));
}

TEST_F(Connection, AFailedSendIsALoss) {
    connect();
    server.cut();
    net->send(PlayerEnterMainReq{});
    // Writes at once, so the loss is met while sending and not while reading.
    net->flush();
    EXPECT_THAT(hear(), ElementsAre("closed"));
    EXPECT_THAT(takeLog(), Contains(HasSubstr("sented == nil")));
}

TEST_F(Connection, ClosingIsSilentAndDropsTheQueue) {
    connect();
    net->send(PlayerEnterMainReq{});
    net->close();
    EXPECT_THAT(hear(), IsEmpty());
    // The message was still queued when close() was called, so the server must not see it.
    EXPECT_THAT(server.sent(), IsEmpty());

    net->dispose();
    net->doConnect(HOST, server.port());
    EXPECT_THAT(takeLog(), Contains("NetSocket._socket = nil"));
}

TEST_F(Connection, AFailedConnectIsTold) {
    // Relies on nothing listening at port 1 of this machine.
    net->doConnect(HOST, 1);
    EXPECT_THAT(hear(), ElementsAre("error"));
}

TEST_F(Connection, ALongQueueLeavesInPiecesOf4096Bytes) {
    std::vector<std::size_t> pieces;
    std::unique_ptr<TcpClient> peer;
    TcpServer sink(0, [&](std::unique_ptr<TcpClient> client) {
        // Takes ownership, so that the connection outlives this callback.
        peer = std::move(client);
        peer->setEvents({.data = [&](std::string_view bytes) { pieces.push_back(bytes.size()); }});
    });
    net->doConnect(HOST, sink.port());
    hear();
    net->send(CheatReq{String(9990, 'x')});
    hear();
    // The text of 9,990 bytes, its length in 2 and the header of 8 make 10,000 = 4096 + 4096 +
    // 1808.
    EXPECT_THAT(pieces, ElementsAre(4096, 4096, 1808));
}

TEST_F(Connection, APeerThatReadsLateGetsEveryByte) {
    String sent, received;
    std::unique_ptr<TcpClient> peer;
    TcpServer sink(0, [&](std::unique_ptr<TcpClient> client) {
        peer = std::move(client);
        // The peer seldom reads, so the sender's buffers fill up and writes are accepted only in
        // part.
        peer->setPollInterval(60);
        peer->setEvents({.data = [&](std::string_view bytes) { received += bytes; }});
    });
    net->doConnect(HOST, sink.port());
    hear();
    for (int i = 0; i < 90; ++i) {
        // Each of the 90 messages has a character of its own, from '!' to 'z', so lost or swapped
        // pieces change the result. Together they are about 5.4 million bytes.
        const CheatReq message{String(60'000, static_cast<char>('!' + i))};
        net->send(message);
        sent += encodeFrame(message.opcode, &message).value();
    }
    wait(200);
    // Compares inside EXPECT_TRUE, so a failure prints two sizes and not megabytes of text.
    EXPECT_TRUE(received == sent) << received.size() << " of " << sent.size();
}

TEST_F(Connection, AMessageTooLongForTheWireIsRefusedAndTheNextOneLeaves) {
    connect();
    // The length of a text has 16 bits on the wire, so 65,535 is the most it can say.
    EXPECT_FALSE(net->send(CheatReq{String(65536, 'x')}));
    EXPECT_TRUE(net->send(CheatReq{"ok"}));
    hear();
    EXPECT_THAT(server.sent(), ElementsAre(R"(CheatReq {"content":"ok"})"));
}

TEST_F(Connection, TheLogHasNeitherHeartbeatsNorContents) {
    listenTo<FetchServerTimeRsp>();
    connect();
    net->send(FetchServerTimeReq{});
    net->send(FetchRoleListReq{.account = "secret"});
    EXPECT_THAT(hear(), ElementsAre("FetchServerTimeRsp"));
    // The two lines belong to the role list. The heartbeat was sent and answered, yet leaves no
    // line, and the account does not appear.
    EXPECT_THAT(takeLog(), ElementsAre("Send >>>>>>> 10100", "Recv <<<<<<<<<<<<<< Opcode = 10101, PkgLen = 10"));
}

using StandIn = Connection;

TEST_F(StandIn, AnswersWithTheReplyThatBelongsToTheRequest) {
    listenTo<PlayerEnterMainRsp, FightRes, FightResV2, FightSweepRsp>();
    connect();
    net->send(PlayerEnterMainReq{});
    net->send(AppEventReq{});
    net->send(FightReq{.type = 1});
    net->send(FightReq{.type = 2});
    // The type selects the reply to a fight: 1 brings FightResV2 and 2 brings FightSweepRsp.
    // FightRes is listened to as well, to show that it does not come.
    EXPECT_THAT(hear(), ElementsAre("PlayerEnterMainRsp", "FightResV2", "FightSweepRsp"));
}

TEST_F(StandIn, KnowsTheIrregularReplies) {
    const std::pair<const char*, const char*> cases[] = {
        {"ChapterStarRewardReq", "ChapterStarRewardRsp"},
        {"CityOwnBonusRep", "CityOwnBonusRsp"},
        {"BuildUpgrateReq", "BuildUpgrateRes"},
        {"ResearchTechReq", "ResearchListNotify"},
        {"RepatriateGarrisonReq", "GarrisonStateNotify"},
        {"ReformReq", "none"},           // a push is next
        {"PushBindInfoReq", "none"},     // a request is next
        {"ReportFightInfoRsp", "none"},  // a reply is next, but this is no request
    };
    for (const auto& [request, reply] : cases) {
        const MessageType* found = replyTo(*ProtoFactory::find(request));
        EXPECT_EQ(found ? found->name : "none", reply) << request;
    }
}

TEST_F(StandIn, OrdersOfAScriptComeBeforeHandlers) {
    server.on<PlayerLoginReq>([](const PlayerLoginReq& request, Session& session) {
        session.send(ErrCodeNotify{static_cast<UInt32>(request.roleId)});
    });
    connect();
    net->send(PlayerLoginReq{.roleId = 5});
    EXPECT_THAT(hear(), ElementsAre("5"));

    // From here on the scripted answer wins over the handler above, which would have said 5.
    server.answer("PlayerLoginReq", "ErrCodeNotify", R"({"code": 6})");
    net->send(PlayerLoginReq{.roleId = 5});
    EXPECT_THAT(hear(), ElementsAre("6"));

    server.silent("PlayerLoginReq");
    net->send(PlayerLoginReq{.roleId = 5});
    // An empty text leaves the fields at their defaults, so the code is 0. Hearing that alone
    // proves that neither the handler nor the earlier answer replied.
    server.push("ErrCodeNotify", "");
    EXPECT_THAT(hear(), ElementsAre("0"));
}

TEST_F(StandIn, TellsEachReceivedMessageOnce) {
    connect();
    net->send(AppEventReq{1});
    net->send(CheatReq{"a"});
    hear();
    // Takes only the messages of this type and leaves the others for sent(). The raw bytes come
    // from the same store, so nothing remains for bytes().
    EXPECT_THAT(server.sent<CheatReq>(), ElementsAre(testing::Field(&CheatReq::content, "a")));
    EXPECT_THAT(server.sent(), ElementsAre(R"(AppEventReq {"status":1})"));
    EXPECT_THAT(server.bytes(), IsEmpty());
}

TEST_F(StandIn, SaysWhatIsWrongWithAnOrder) {
    auto refused = [](const char* why) { return testing::ThrowsMessage<Error>(HasSubstr(why)); };
    // A bad order throws where it is given, not when a request arrives. The three cases are an
    // unknown message, an unknown field and a negative number for an unsigned one.
    EXPECT_THAT([&] { server.silent("NoSuchReq"); }, refused("NoSuchReq"));
    EXPECT_THAT([&] { server.push("ErrCodeNotify", R"({"cod": 1})"); }, refused("ErrCodeNotify.cod: unknown"));
    EXPECT_THAT([&] { server.answer("CheatReq", "ErrCodeNotify", R"({"code": -1})"); }, refused("does not fit"));
}

TEST_F(StandIn, TakesANewConnectionAfterACut) {
    connect();
    server.cut();
    EXPECT_THAT(hear(), ElementsAre("closed"));
    // The new socket has none of the fixture's event listeners, so its "ok" is not recorded. The
    // listener on the bus does not depend on the socket and still hears the push.
    net = std::make_unique<NetSocket>("Net");
    net->doConnect(HOST, server.port());
    hear();
    server.push(ErrCodeNotify{1});
    EXPECT_THAT(hear(), ElementsAre("1"));
}

using RemoteLog = EngineTest;

TEST_F(RemoteLog, SendsLinesOnlyWhileConnectedAndLosesNoPartOfOne) {
    String received;
    std::unique_ptr<TcpClient> peer;
    TcpServer sink(0, [&](std::unique_ptr<TcpClient> client) {
        peer = std::move(client);
        peer->setEvents({.data = [&](std::string_view bytes) { received += bytes; }});
    });
    LogSocket log;
    log.doConnect(HOST, sink.port());
    // The connection is not yet established, so this line is dropped and not queued.
    log.send("too early");
    wait(ROUND_TRIP);

    // 8 MiB, so that it cannot leave in one write and later lines arrive while part of it still
    // waits.
    const String moreThanASocketTakes(8 << 20, 'x');
    log.send(moreThanASocketTakes);
    // Keeps stepping and logging until a later line has come through whole, for at most 1,000
    // frames.
    for (int frame = 0; frame < 1000 && !received.ends_with("next\n"); ++frame) {
        step();
        log.send("next");
    }
    log.close();
    log.send("too late");
    wait(ROUND_TRIP);
    // The long line must come first and complete, with the next one directly behind it. "too
    // early" would stand in front of it.
    EXPECT_TRUE(received.starts_with(moreThanASocketTakes + "\nnext\n"));
    EXPECT_TRUE(received.ends_with("next\n"));
}

}  // namespace
}  // namespace ovri
