/*
 * Runs a game server within the program: it accepts clients, remembers the frames they send and
 * answers them. A new socket becomes a Session, whose frames all arrive in receive(), which picks
 * the reply. Messages are given by name and JSON and encoded by frameOf(), so a wrong name or
 * field throws at the caller. sent(), bytes(), takeSent() and take() all draw on the same store
 * and remove what they return, so a frame read through one is gone for the others.
 */
#include "standin/GameServer.h"

#include <algorithm>
#include <cctype>

#include "engine/json.h"
#include "engine/log.h"
#include "ovri/net/Proto/Fight.h"
#include "standin/Replies.h"

namespace ovri {
namespace {

/// A server that nobody asks what it has received must not grow for ever.
constexpr std::size_t MAX_REMEMBERED_FRAMES = 10'000;
constexpr UInt16 SWEEP_FIGHT = 2;

const MessageType& named(std::string_view name) {
    const MessageType* type = ProtoFactory::find(name);
    if (!type) throw Error("no such message: " + String(name));
    return *type;
}

// Fields that the JSON does not mention keep their values, which takeSent() relies on; empty text
// counts as an empty object. A fault throws with the message's name and the path to the field.
void readInto(AnyMessage& message, std::string_view json) {
    parseJson(json.empty() ? "{}" : json, message.fields(), [&](const JsonFault& fault) {
        throw Error(String(message.type().name) + (fault.path.empty() ? "" : ".") + fault.path + ": " + fault.problem);
    });
}

String frameOf(const MessageType& type, std::string_view json) {
    AnyMessage message(type);
    readInto(message, json);
    std::optional<String> frame = encodeFrame(type.opcode, message.data());
    if (!frame) throw Error(String(type.name) + " is too long for the wire");
    return *frame;
}

// Gives nothing both for an unknown opcode and for a body that does not decode.
std::optional<AnyMessage> decode(const NetFrame& frame) {
    const MessageType* type = ProtoFactory::find(frame.opcode);
    return type ? ProtoFactory::decode(*type, frame.body) : std::nullopt;
}

String asJsonLine(const NetFrame& frame) {
    std::optional<AnyMessage> message = decode(frame);
    // A frame that cannot be read still gets a line: opcode 1234 gives "1234 ?".
    if (!message) return std::to_string(frame.opcode) + " ?";
    return String(message->type().name) + " " + writeJson(message->fields());
}

String asHexLine(const NetFrame& frame) {
    String hex = bin2hex(frame.bytes());
    // Drops the last character of the text from bin2hex(), which therefore must not be empty.
    hex.pop_back();
    for (char& digit : hex) digit = static_cast<char>(std::tolower(digit));
    return hex;
}

std::vector<String> drain(std::deque<NetFrame>& frames, String (*describe)(const NetFrame&)) {
    std::vector<String> lines;
    // The store is emptied before the first line is made, so the frames are gone even if
    // describing one throws.
    for (const NetFrame& frame : std::exchange(frames, {})) lines.push_back(describe(frame));
    return lines;
}

}  // namespace

GameServer::GameServer(int port)
    : _listener(port, [this](std::unique_ptr<TcpClient> socket) { accept(std::move(socket)); }) {
    // The reply depends on a field of the request, while replyTo() sees just its type; hence a
    // handler.
    on<FightReq>([](const FightReq& request, Session& session) {
        request.type == SWEEP_FIGHT ? session.send(FightSweepRsp{}) : session.send(FightResV2{});
    });
}

int GameServer::clientCount() const {
    // Closed sessions stay in the list until the next client is accepted, so they must be left out
    // of the count.
    return static_cast<int>(std::ranges::count_if(_sessions, &Session::isOpen));
}

void GameServer::answer(std::string_view request, std::string_view reply, std::string_view json) {
    // The reply is encoded now, so mistakes show here and not when the request comes. It serves
    // every later request of that type until it is replaced or taken back.
    _orderedAnswers.insert_or_assign(named(request).opcode, frameOf(named(reply), json));
}

void GameServer::silent(std::string_view request) {
    // An empty entry is still found by receive(), which then sends no bytes and tries neither the
    // handler nor the usual reply.
    _orderedAnswers[named(request).opcode].clear();
}

void GameServer::answerAsUsual(std::string_view request) {
    _orderedAnswers.erase(named(request).opcode);
}

void GameServer::push(std::string_view name, std::string_view json) {
    raw(frameOf(named(name), json));
}

// The bytes go out unchecked, so they need not form a valid frame.
void GameServer::raw(std::string_view bytes) {
    for (const auto& session : _sessions) {
        if (session->isOpen()) session->sendBytes(bytes);
    }
}

// Reaches each open session of the account, and returns false if there is none.
bool GameServer::sendTo(std::string_view account, std::string_view bytes) {
    bool reached = false;
    for (const auto& session : _sessions) {
        if (!session->isOpen() || session->account != account) continue;
        session->sendBytes(bytes);
        reached = true;
    }
    return reached;
}

void GameServer::late(double seconds) {
    // Kept for clients yet to come as well; accept() passes it on.
    _delay = seconds;
    for (const auto& session : _sessions) session->delay = seconds;
}

void GameServer::cut() {
    for (const auto& session : _sessions) session->close();
}

std::vector<String> GameServer::sent() {
    return drain(_received, asJsonLine);
}

std::vector<String> GameServer::bytes() {
    return drain(_received, asHexLine);
}

// Finds and removes the oldest frame that agrees with the JSON in the fields it names. The JSON is
// read over the received message: if that changes nothing, it matches. A FightReq of type 2
// matches {"type": 2} whatever its other fields hold, but not {"type": 3}. Empty JSON matches any
// readable message of that name.
bool GameServer::takeSent(std::string_view name, std::string_view json) {
    const MessageType& type = named(name);
    frameOf(type, json);  // refuses a misspelt field, whatever has arrived
    const auto match = std::ranges::find_if(_received, [&](const NetFrame& frame) {
        std::optional<AnyMessage> message = frame.opcode == type.opcode ? decode(frame) : std::nullopt;
        if (!message) return false;
        const String asSent = writeJson(message->fields());
        readInto(*message, json);
        return writeJson(message->fields()) == asSent;
    });
    if (match == _received.end()) return false;
    _received.erase(match);
    return true;
}

void GameServer::accept(std::unique_ptr<TcpClient> socket) {
    // Only here, where no handler is running that could be using one.
    std::erase_if(_sessions, [](const auto& session) { return !session->isOpen(); });
    // Sessions are held by pointer, so the reference that a handler has stays valid when the list
    // grows.
    _sessions.push_back(std::make_unique<Session>(
        std::move(socket), [this](Session& session, const NetFrame& frame) { receive(session, frame); }));
    _sessions.back()->delay = _delay;
}

void GameServer::receive(Session& session, const NetFrame& frame) {
    if (_received.size() == MAX_REMEMBERED_FRAMES) _received.pop_front();
    // Stored before decoding, so unreadable frames can be looked up too. At the limit the oldest
    // makes room.
    _received.push_back(frame);

    std::optional<AnyMessage> request = decode(frame);
    if (!request) return logLine("The stand-in server cannot read a frame, opcode = " + std::to_string(frame.opcode));
    // An ordered answer comes before a handler, and a handler before the usual reply, which is
    // sent with its fields untouched. A request that has none of the three gets no answer.
    if (auto ordered = _orderedAnswers.find(frame.opcode); ordered != _orderedAnswers.end()) {
        session.sendBytes(ordered->second);
    } else if (auto handler = _handlers.find(frame.opcode); handler != _handlers.end()) {
        handler->second(*request, session);
    } else if (const MessageType* reply = replyTo(request->type())) {
        session.sendBytes(frameOf(*reply, {}));
    }
}

std::vector<AnyMessage> GameServer::take(UInt16 opcode) {
    std::vector<AnyMessage> messages;
    for (const NetFrame& frame : _received) {
        if (frame.opcode != opcode) continue;
        if (std::optional<AnyMessage> message = decode(frame)) messages.push_back(std::move(*message));
    }
    // Removes every frame with this opcode, including those that did not decode and so are not
    // returned.
    std::erase_if(_received, [opcode](const NetFrame& frame) { return frame.opcode == opcode; });
    return messages;
}

}  // namespace ovri
