#pragma once

#include <optional>
#include <string_view>
#include <vector>

#include "engine/types.h"

namespace ovri {

/// An element of a chat text, such as "<i>24000001#5</i>": a letter for its kind, and fields.
struct ChatTag {
    static constexpr char WEAPON = 'w';

    char kind = 0;
    std::vector<String> fields;

    /// Reads one element, with or without its closing tag.
    static std::optional<ChatTag> parse(std::string_view piece);
    /// The markup has no escapes, so fields lose the characters that would end them.
    String text() const;

    /// Nothing unless the field is there and is a whole number in that range: other players write these.
    std::optional<Int64> number(std::size_t field, Int64 least, Int64 most) const;

    bool operator==(const ChatTag&) const = default;
};

}  // namespace ovri
