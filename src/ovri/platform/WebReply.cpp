/*
 * Asks web services and reads their JSON with tolerance for mixed-up types. A reply is first split
 * into its outcome and a raw msg, which the caller later reads into a type of its own.
 * parseLoosely() chooses by the kind of the target and calls itself for members and elements, down
 * to single values in parseScalar().
 */
#include "ovri/platform/WebReply.h"

#include "engine/format.h"
#include "engine/json.h"
#include "ovri/core/LoaderManager.h"

namespace ovri {
namespace {

using Kind = FieldRef::Kind;

struct Envelope {
    int ret = 0;
    RawJson msg;
    FIELDS(ret, msg)
};

WebReply replyOf(const String& body) {
    if (body.empty()) return {WebReply::Outcome::Empty};
    auto envelope = readLoosely<Envelope>(body);
    if (!envelope || envelope->ret != 1) return {WebReply::Outcome::Refused};
    return {WebReply::Outcome::Success, std::move(envelope->msg.text)};
}

// Tries the value as it is, then a number as text (7 becomes "7"), then a text as a number ("7"
// becomes 7). Other mismatches, such as true for a text, fail, and null always does.
bool parseScalar(std::string_view json, FieldRef into) {
    if (json == "null") return false;
    if (parseJson(json, into, {})) return true;
    if (into.kind() == Kind::Text && parseNumber(json)) {
        *into.text() = json;
        return true;
    }
    String quoted;
    return readJson(json, quoted) && parseNumber(quoted) && parseJson(quoted, into, {});
}

bool parseMembers(std::string_view json, FieldRef into) {
    if (into.kind() == Kind::Map && json == "[]") return true;
    std::map<String, RawJson> members;
    if (!trimmed(json).starts_with('{') || !readJson(json, members)) return false;
    for (const auto& [name, member] : members) {
        const auto field = into.kind() == Kind::Map ? into.addChild(0, name) : into.field(name);
        // The result is ignored on purpose: one member that doesn't fit must not spoil the others.
        if (field) parseLoosely(member.text, *field);
    }
    return true;
}

bool parseList(std::string_view json, FieldRef into) {
    std::vector<RawJson> elements;
    if (!readJson(json, elements)) return false;
    for (std::size_t i = 0; i < elements.size(); ++i) {
        // An element that doesn't fit keeps its place with a default value, so later ones don't
        // move up.
        if (const auto element = into.addChild(i)) parseLoosely(elements[i].text, *element);
    }
    return true;
}

}  // namespace

void askWebService(const String& url, const WebReplyHandler& handler) {
    the<LoaderManager>().request(
        url, {.complete = [handler](std::string_view, const LoaderData& data) { handler(replyOf(data.dataString)); },
              .error = [handler](std::string_view, const LoaderData&) { handler({}); }});
}

bool parseLoosely(std::string_view json, FieldRef into) {
    switch (into.kind()) {
        case Kind::Record:
        case Kind::Map: return parseMembers(json, into);
        case Kind::List: return parseList(json, into);
        case Kind::Optional:
            if (parseLoosely(json, *into.addChild(0))) return true;
            // The child had to be made before it could be read into; clearing it leaves the
            // optional empty instead of half filled.
            into.clear();
            return false;
        default: return parseScalar(json, into);
    }
}

}  // namespace ovri
