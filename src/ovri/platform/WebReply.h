#pragma once

#include "engine/fields.h"

namespace ovri {

/// What a web service has answered: {"ret": 1, "msg": ...}.
struct WebReply {
    enum class Outcome { Unreachable, Empty, Refused, Success };  // nonsense counts as a refusal

    Outcome outcome = Outcome::Unreachable;
    String msg;  // as JSON

    bool ok() const { return outcome == Outcome::Success; }
};

using WebReplyHandler = std::function<void(const WebReply&)>;

/// The handler hears once, in a later frame. Wrap it with bind().
void askWebService(const String& url, const WebReplyHandler& handler);

bool parseLoosely(std::string_view json, FieldRef into);

/// Reads JSON from those who write 7 and "7" as they please, and [] for an empty object. Members that fit in no way
/// keep their defaults. Nothing when the whole is of another kind.
template <class T>
std::optional<T> readLoosely(std::string_view json) {
    T value{};
    return parseLoosely(json, FieldRef(value)) ? std::optional(std::move(value)) : std::nullopt;
}

}  // namespace ovri
