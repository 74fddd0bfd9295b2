/*
 * Checks every message of the protocol by generating its contents instead of listing cases.
 * filled() gives a message distinct values, bodyOf() encodes it, and the tests decode that body
 * whole, cut off or damaged. A digest over all names, fields and bytes pins the wire format. A
 * second group reads the protocol headers as text and compares each struct with the fields it
 * registers, and the last tests cover lookups, log texts and error codes.
 */
#include <gmock/gmock.h>

#include <filesystem>
#include <fstream>
#include <random>
#include <sstream>

#include "engine/digest.h"
#include "engine/format.h"
#include "engine/json.h"
#include "ovri/net/ByteBuffer.h"
#include "ovri/net/Proto/GameErrors.h"
#include "ovri/net/Proto/Player.h"
#include "ovri/net/ProtoFactory.h"

namespace ovri {
namespace {

/// Gives every number and text in the value one of its own, and every list two elements.
void fill(FieldRef value, int& counter) {
    // The elements must exist before the children are gathered below, or they would stay unfilled.
    if (value.kind() == FieldRef::Kind::List) {
        value.addChild(0);
        value.addChild(1);
    }
    ++counter;
    // The sign takes several bytes in UTF-8, so a length counted in characters instead of bytes
    // would be noticed.
    if (String* text = value.text()) *text = "文" + std::to_string(counter);
    // Signed fields get negative values, which shows whether the sign survives encoding.
    value.setInteger(value.kind() == FieldRef::Kind::Signed ? -counter : counter);
    std::vector<FieldRef> children;
    value.appendChildren(children);
    for (FieldRef child : children) fill(child, counter);
}

AnyMessage filled(const MessageType& type) {
    AnyMessage message(type);
    // Starts again for each message, so the contents depend on the message type alone and the
    // digest below can be repeated.
    int counter = 0;
    fill(message.fields(), counter);
    return message;
}

// The encoded fields only, without the frame's length and opcode.
String bodyOf(const AnyMessage& message) {
    ByteBuffer buffer;
    EXPECT_TRUE(message.type().encode(message.data(), buffer));
    return buffer.getPack();
}

TEST(Catalogue, EveryMessageSurvivesItsEncodingAndIgnoresWhatFollows) {
    for (const MessageType* type : ProtoFactory::all()) {
        const AnyMessage message = filled(*type);
        // The four extra bytes must be ignored and must not make decoding fail.
        const std::optional<AnyMessage> decoded = ProtoFactory::decode(*type, bodyOf(message) + "more");
        // Stops here on failure, because the next line dereferences the result.
        ASSERT_TRUE(decoded) << type->name;
        EXPECT_EQ(writeJson(decoded->fields()), writeJson(message.fields())) << type->name;
    }
}

TEST(Catalogue, NoFieldOfAnyMessageChangesItsNamePlaceOrWidth) {
    // The stand-in shares these structs, so only other servers would notice.
    String all;
    for (const MessageType* type : ProtoFactory::all()) {
        const AnyMessage message = filled(*type);
        // The JSON text pins names and order, the body pins widths. A round trip would miss two
        // swapped fields, since both directions use the same struct. The digest also depends on
        // the order of ProtoFactory::all().
        all += join(type->name, writeJson(message.fields()), bodyOf(message));
    }
    EXPECT_EQ(md5(all), "91e5dcd4ef35af03bc8328fa13725438")
        << "A message is new or has changed. If that is meant, put the new digest into this test.";
}

TEST(Catalogue, NoMessageDecodesFromABodyThatIsCutOff) {
    for (const MessageType* type : ProtoFactory::all()) {
        const String body = bodyOf(filled(*type));
        // Tries every length from nothing up to one byte short. A message without fields has an
        // empty body and skips the loop.
        for (std::size_t size = 0; size < body.size(); ++size) {
            // In a block of exactly that size, a sanitizer sees the first byte too many.
            const std::vector<char> cut(body.data(), body.data() + size);
            ASSERT_FALSE(ProtoFactory::decode(*type, {cut.data(), size})) << type->name << " cut to " << size;
        }
    }
}

TEST(Catalogue, DamagedBodiesYieldNoMoreThanTheirBytes) {
    // The fixed seed gives the same damage on each run, so a failure can be repeated.
    std::mt19937 random(1);
    for (const MessageType* type : ProtoFactory::all()) {
        String body = bodyOf(filled(*type));
        // The body is not restored between rounds, so the damage adds up. The check for an empty
        // body also keeps the modulo below from dividing by zero.
        for (int round = 0; round < 30 && !body.empty(); ++round) {
            body[random() % body.size()] = static_cast<char>(random());
            const std::optional<AnyMessage> decoded = ProtoFactory::decode(*type, body);
            // A damaged list count must not produce elements that the bytes cannot back. Encoding
            // the result again measures that, and a refused body counts as 0.
            ASSERT_LE(decoded ? bodyOf(*decoded).size() : 0, body.size()) << type->name;
        }
    }
}

/// A struct as its header spells it. Only the text can show a member that was left out of the last line.
struct Declared {
    String name;
    std::vector<String> members;    // those above the last line
    std::vector<String> arguments;  // of FIELDS or MESSAGE
    bool isMessage = false;
};

/// The words of a file without its comments. Of the punctuation only ";" and ")" are kept.
std::stringstream wordsOf(const std::filesystem::path& path) {
    std::stringstream words;
    std::ifstream file(path);
    for (String line; std::getline(file, line); words << ' ') {
        // The comment is cut off first, so that a semicolon inside it does not look like the end
        // of a member.
        for (char letter : line.substr(0, line.find("//"))) {
            if (letter == ';' || letter == ')') {
                words << ' ' << letter << ' ';
            } else {
                words << (std::isalnum(letter) ? letter : ' ');
            }
        }
    }
    return words;
}

// Expects the stream just behind the word "struct" and leaves it behind the closing ")" of FIELDS
// or MESSAGE. Every struct needs one of the two, or the loop runs on into the next struct.
Declared readStruct(std::istream& words) {
    Declared declared;
    words >> declared.name;
    String word, lastName;
    while (words >> word && word != "FIELDS" && word != "MESSAGE") {
        if (word == ";") declared.members.push_back(lastName);
        // The last word that starts with a letter before ";" is the member's name.
        // "std::vector<Item> items;" gives items, and "UInt32 code = 0;" gives code because 0 is
        // no letter.
        if (std::isalpha(word.front())) lastName = word;
    }
    declared.isMessage = word == "MESSAGE";
    while (words >> word && word != ")") {
        // A word that repeats the one directly before it is counted once.
        if (declared.arguments.empty() || word != declared.arguments.back()) declared.arguments.push_back(word);
    }
    return declared;
}

std::vector<Declared> declaredStructs() {
    std::vector<Declared> structs;
    for (const auto& entry : std::filesystem::directory_iterator(SOURCE_FOLDER "/src/ovri/net/Proto")) {
        if (entry.path().filename() == "Family.h") continue;
        if (entry.path().extension() != ".h") continue;
        std::stringstream words = wordsOf(entry.path());
        for (String word; words >> word;) {
            if (word == "struct") structs.push_back(readStruct(words));
        }
    }
    return structs;
}

TEST(Catalogue, EveryStructNamesAllItsFieldsInOrderAndEveryMessageIsFound) {
    std::size_t messages = 0;
    for (Declared& declared : declaredStructs()) {
        if (declared.isMessage) {
            ++messages;
            const auto opcode = static_cast<UInt16>(std::stoi(declared.arguments.front()));
            // The opcode is the first argument of MESSAGE and no field. Without this the
            // comparison with the members would be off by one.
            declared.arguments.erase(declared.arguments.begin());
            // Guards the next line, which dereferences what find() returns for this opcode.
            ASSERT_EQ(Opcodes::of(declared.name), opcode) << declared.name;
            EXPECT_EQ(ProtoFactory::find(opcode)->name, declared.name);
        }
        EXPECT_EQ(declared.arguments, declared.members) << declared.name;
    }
    // Catches a message that is declared but not in the factory, or the reverse.
    EXPECT_EQ(messages, ProtoFactory::all().size());
}

TEST(Catalogue, UnknownOpcodesAndNamesAreAbsent) {
    for (UInt16 opcode : {0, 10105, 65535}) EXPECT_EQ(ProtoFactory::find(opcode), nullptr);
    // Differs in one letter from BuildUpgrateReq, the name that the catalogue does know, so a
    // lookup has to match exactly.
    EXPECT_EQ(Opcodes::of("BuildUpgradeReq"), std::nullopt);
}

TEST(Catalogue, LogTextKeepsAccountsAndDevicesOut) {
    AnyMessage message(*ProtoFactory::find("FetchRoleListReq"));
    *message.as<FetchRoleListReq>() = {"secret1", {.os = "Linux", .deviceId = "secret2", .imei = "secret3"}};
    EXPECT_THAT(message.logText(), testing::HasSubstr(R"("os":"Linux")"));
    // All three hidden values share this word, so one search covers the account and both device
    // fields.
    EXPECT_THAT(message.logText(), testing::Not(testing::HasSubstr("secret")));
}

TEST(GameErrors, CodesLeadToTextsAndNamesToCodes) {
    // Goes from the name to the code and on to the text, so the code itself need not be written
    // here.
    EXPECT_EQ(gameErrstr(*gameErrno("ERR_BASE_BAOSHI_LIMIT")), "晶矿不足");
    EXPECT_EQ(gameErrstr(10018), std::nullopt);
    EXPECT_EQ(gameErrno("ERR_UNKNOWN"), std::nullopt);
    EXPECT_EQ(gameErrno(""), std::nullopt);
}

}  // namespace
}  // namespace ovri
