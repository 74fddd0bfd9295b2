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

/// A stretch of a chat text: one element, or the plain text between two. It points into that text.
struct ChatPiece {
    std::string_view text;     // of an element, its opening tag and body
    std::string_view closing;  // empty for plain text

    bool isElement() const { return !closing.empty(); }
};

/// Elements do not nest: each ends at the first closing tag of any name.
std::vector<ChatPiece> chatPieces(std::string_view text);

}  // namespace ovri
