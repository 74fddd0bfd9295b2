#include "ovri/module/cheatModule/commands.h"

#include <algorithm>
#include <filesystem>
#include <set>

#include "engine/files.h"
#include "engine/format.h"
#include "engine/load.h"
#include "engine/log.h"
#include "engine/loop.h"
#include "engine/serialize.h"
#include "ovri/core/Housekeeping.h"
#include "ovri/core/request.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/AudioManager.h"
#include "ovri/manager/GuideManager.h"
#include "ovri/module/language.h"
#include "ovri/module/screens.h"
#include "ovri/net/Proto/Misc.h"
#include "ovri/net/ProtoFactory.h"
#include "ovri/platform/CrashManager.h"
#include "ovri/platform/SDKManager.h"
#include "ovri/util/NumberFormat.h"
#include "ovri/util/findBy.h"
#include "start/Client.h"

namespace ovri {
namespace {

using Words = ConsoleWords;

std::optional<Int64> integerAt(const Words& words, std::size_t index) {
    return parseInteger(wordAt(words, index));
}

/// Writes a value as JSON; a tree with the keys 1 to n is a list.
struct AsJson {
    String operator()(const auto& plain) const { return toJson(plain); }

    String operator()(const ValueTree& tree) const {
        std::vector<RawJson> list;
        std::map<String, RawJson> record;
        for (const auto& [key, value] : tree) {
            const RawJson json{std::visit(*this, value)};
            if (key == TreeKey(list.size() + 1.0)) list.push_back(json);
            record[std::visit([](const auto& name) { return join(name); }, key)] = json;
        }
        return !list.empty() && list.size() == tree.size() ? toJson(list) : toJson(record);
    }
};

/// As JSON, which events and screens take. The word is JSON itself, or a value like {id=3,list={1,2}}, or a bare text.
String dataAt(const Words& words, std::size_t index) {
    const String word = wordAt(words, index);
    const auto tree = unsz_S2T("{" + word + "}", TreeSyntax::HandWritten);
    if (tree) return tree->empty() ? "" : std::visit(AsJson{}, tree->begin()->second);
    RawJson json;
    return readJson(word, json) ? word : toJson(word);
}

/// A message file holds a message's name, a blank, and its fields as JSON.
std::optional<AnyMessage> readMessage(const String& file) {
    const String text = readConsoleFile(file);
    const std::size_t endOfName = std::min(text.find_first_of(" \r\n"), text.size());
    const std::string_view fields = trimmed(std::string_view(text).substr(endOfName));
    if (const MessageType* type = ProtoFactory::find(text.substr(0, endOfName))) {
        AnyMessage message(*type);
        if (fields.empty() || parseJson(fields, message.fields(), {})) return message;
    }
    logLine(file + " holds no message");
    return std::nullopt;
}

std::set<String> tableFiles() {
    namespace fs = std::filesystem;
    std::set<String> names;
    for (const String& root : files().searchPaths()) {
        std::error_code missing;
        for (const auto& entry : fs::recursive_directory_iterator(root + "config", missing)) {
            if (entry.is_regular_file(missing)) names.insert(entry.path().lexically_relative(root));
        }
    }
    return names;
}

void handleCheckCfg(const Words&) {
    int loaded = 0;
    for (const String& name : tableFiles()) {
        RawJson rows;
        const bool sound = readJson(files().read(name).value_or(""), rows);
        logLine(sound ? name : name + " is damaged");
        loaded += sound;
    }
    // Loading a table logs every value that does not fit its column.
    for (const TableKind* kind = TableKind::first(); kind; kind = kind->next) kind->create()->load(kind->name);
    logLine(join("检查配置数:", loaded));
}

void handleEvent(const Words& words) {
    if (const String name = wordAt(words, 1); !name.empty()) events().dispatchEvent({name}, {.json = dataAt(words, 2)});
}

void handleFrame(const Words& words) {
    if (const auto rate = numberAt(words, 1); rate > 0) loop().setFrameTime(1 / *rate);
}

void handleTimeScale(const Words& words) {
    if (const auto factor = numberAt(words, 1); factor >= 0) loop().setTimeScale(*factor);
}

void handleShowGuide(const Words& words) {
    const auto id = integerAt(words, 1);
    if (!id) return;
    if (id == GuideManager::NO_GUIDE) return events().dispatchEvent(EventName::CLEAR_GUIDE);
    const std::map<String, std::optional<Int64>> step{{"id", id}, {"index", integerAt(words, 2)}};
    events().dispatchEvent(EventName::ADD_GUIDE, {.json = toJson(step)});
}

void handleShowNanMin(const Words& words) {
    const auto id = integerAt(words, 1);
    if (!id) return;
    RefugeeBornNotify push{.idList = {static_cast<UInt32>(*id)}};
    events().dispatchMessage(push.opcode, &push);
}

void handleShowMemory(const Words&) {
    showWord(join(fixed(textures().textureBytes() / MEGABYTE, 2), ", ", textures().textureCount(), ", ",
                  fixed(megabytesInUse(), 2)));
}

void handleRemoteLog(const Words& words) {
    const bool hasAddress = words.size() == 3;
    if (!hasAddress && words.size() != 1) return;
    config().REMOTE_LOG = hasAddress ? 1 : 0;
    if (hasAddress) config().REMOTE_LOG_ADDR = join(words[1], ":", words[2]);
    client().log().closeRemote();
}

/// The chosen server is looked for at this address from the next connect on.
void handleSetServer(const Words& words) {
    auto& server = the<SDKManager>().CurServer;
    const auto port = integerAt(words, 2);
    if (!server || !port || !std::in_range<UInt16>(*port)) return;
    server->server = words[1];
    server->port = static_cast<Int32>(*port);
}

void handleCrashReport(const Words&) {
    the<CrashManager>().putErrorMessage("错误日志", "错误堆栈错误堆栈!!!!!!!!!");
}

void handleOpen(const Words& words) {
    open(wordAt(words, 1), LoadData::fromJson(dataAt(words, 2)),
         numberAt(words, 3) == 1 ? IfOpen::Reload : IfOpen::Keep);
}

void handleClose(const Words& words) {
    close(wordAt(words, 1));
}

void handleSend(const Words& words) {
    if (const auto message = readMessage(wordAt(words, 1, "console/send.txt"))) {
        sendToGameServer(message->type().opcode, message->data());
    }
}

void handleReceive(const Words& words) {
    if (const auto message = readMessage(wordAt(words, 1, "console/recv.txt"))) {
        events().dispatchMessage(message->type().opcode, message->data());
    }
}

template <void (AudioManager::*act)(Int64)>
void handleAudio(const Words& words) {
    for (std::size_t i = 1; i < words.size(); ++i) {
        if (const auto id = integerAt(words, i)) (the<AudioManager>().*act)(*id);
    }
}

struct Command {
    std::string_view name;
    void (*handle)(const Words&);
};

constexpr Command COMMANDS[] = {
    {"checkcfg", handleCheckCfg},
    {"close", handleClose},  // SCREEN
    {"crp", handleCrashReport},
    {"event", handleEvent},  // NAME [DATA]
    {"frame", handleFrame},  // FRAMES_A_SECOND
    {"luamem", handleShowMemory},
    {"open", handleOpen},                                  // SCREEN [DATA [1: also when it is open]]
    {"playaudio", handleAudio<&AudioManager::playAudio>},  // ID...
    {"recv", handleReceive},                               // [FILE]
    {"rlog", handleRemoteLog},                             // [HOST PORT]
    {"sc", handleShowNanMin},                              // REFUGEE
    {"send", handleSend},                                  // [FILE]
    {"showGuide", handleShowGuide},                        // GUIDE STEP
    {"srv", handleSetServer},                              // HOST PORT
    {"stopaudio", handleAudio<&AudioManager::stopAudio>},  // ID...
    {"timescale", handleTimeScale},                        // FACTOR
};

}  // namespace

bool runConsoleCommand(const ConsoleWords& words) {
    const auto* command = findBy(COMMANDS, &Command::name, words.front());
    if (!command) return false;
    command->handle(words);
    return true;
}

String wordAt(const ConsoleWords& words, std::size_t index, std::string_view otherwise) {
    return index < words.size() ? words[index] : String(otherwise);
}

std::optional<double> numberAt(const ConsoleWords& words, std::size_t index) {
    return parseNumber(wordAt(words, index));
}

String readConsoleFile(const String& name) {
    auto text = files().read(files().writablePath() + name);
    if (!text) text = files().read(name);
    if (!text) logLine("The console cannot read " + name);
    return text.value_or("");
}

}  // namespace ovri
