/*
 * Cuts a chat text into elements and plain stretches, and turns single elements into fields and
 * back. chatPieces only finds the borders and copies no text; ChatTag::parse then takes an
 * element's opening tag and body. Reading and writing share separatorOf and closingOf, so both
 * sides agree on the markup.
 */
#include "ovri/util/ChatTag.h"

#include "engine/format.h"

namespace ovri {
namespace {

constexpr std::size_t OPENING_LENGTH = 3;

/// The fields of a unit hold colours, which begin with "#".
String separatorOf(char kind) {
    return kind == ChatTag::WEAPON ? "&" : "#";
}

String closingOf(char kind) {
    return {'<', '/', kind, '>'};
}

/// The first mark from there on that is `start`, letters and ">"; empty if there is none.
std::string_view findMark(std::string_view text, std::string_view start, std::size_t from) {
    // At least one letter must stand before the ">". A search for "<" therefore passes over
    // "</i>", where a slash follows, and in "a<b <i>" it finds "<i>".
    constexpr std::string_view LETTERS = "abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ";
    for (std::size_t at = text.find(start, from); at != text.npos; at = text.find(start, at + 1)) {
        const std::size_t name = at + start.size(), end = text.find_first_not_of(LETTERS, name);
        if (end != text.npos && end > name && text[end] == '>') return text.substr(at, end + 1 - at);
    }
    return {};
}

}  // namespace

std::vector<ChatPiece> chatPieces(std::string_view text) {
    std::vector<ChatPiece> pieces;
    while (true) {
        const auto opening = findMark(text, "<", 0);
        const auto closing = opening.empty() ? opening : findMark(text, "</", opening.end() - text.begin());
        // An opening without a closing mark after it is no element: the whole rest stays plain
        // text.
        if (closing.empty()) break;
        if (opening.begin() != text.begin()) pieces.push_back({{text.begin(), opening.begin()}, {}});
        // "hi<i>5</i>!" gives "hi", then "<i>5" with the closing "</i>", then "!".
        pieces.push_back({{opening.begin(), closing.begin()}, closing});
        text = {closing.end(), text.end()};
    }
    if (!text.empty()) pieces.push_back({text, {}});
    return pieces;
}

std::optional<ChatTag> ChatTag::parse(std::string_view piece) {
    // Accepts names of one small letter only, so an element that chatPieces found under a longer
    // name yields nothing here.
    if (piece.size() < OPENING_LENGTH || piece[0] != '<' || piece[2] != '>') return std::nullopt;
    const char kind = piece[1];
    if (kind < 'a' || kind > 'z') return std::nullopt;
    piece.remove_prefix(OPENING_LENGTH);
    // Without a closing tag, find gives npos and substr takes the whole rest. "<i>24000001#5</i>"
    // yields the fields "24000001" and "5".
    return ChatTag{kind, split(piece.substr(0, piece.find(closingOf(kind))), separatorOf(kind))};
}

String ChatTag::text() const {
    const String separator = separatorOf(kind);
    String text{'<', kind, '>'};
    for (const String& field : fields) {
        // Compares addresses, not contents, so a later field equal to the first still gets its
        // separator.
        if (&field != &fields.front()) text += separator;
        for (const char each : field) {
            if (each != '<' && each != '>' && each != separator[0]) text += each;
        }
    }
    return text + closingOf(kind);
}

std::optional<Int64> ChatTag::number(std::size_t field, Int64 least, Int64 most) const {
    const auto value = field < fields.size() ? parseInteger(fields[field]) : std::nullopt;
    return value && *value >= least && *value <= most ? value : std::nullopt;
}

}  // namespace ovri
