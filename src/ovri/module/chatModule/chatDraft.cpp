/*
 * Translates between a chat draft, whose tags have an end, and the plain text of the entry line,
 * which shows them without it. editorTextOf drops the ends; draftFromEditor puts them back by
 * looking for the tags of the previous draft in what was typed, then filters and shortens the
 * result. The pieces are views into the parsed text, which must outlive them.
 */
#include "ovri/module/chatModule/chatDraft.h"

#include "ovri/util/ChatTag.h"
#include "ovri/util/Lexicon.h"
#include "ovri/util/TextUtil.h"
#include "ovri/util/sortBy.h"

namespace ovri {
namespace {

/// Players, items and emoji, the longest first: "<e>1" also begins "<e>12".
std::vector<ChatPiece> insertedTags(std::string_view draft) {
    auto pieces = chatPieces(draft);
    std::erase_if(pieces, [](const ChatPiece& piece) {
        const std::string_view opening = piece.text.substr(0, 3);
        return !piece.isElement() || (opening != "<p>" && opening != "<i>" && opening != "<e>");
    });
    sortBy(pieces, descending([](const ChatPiece& piece) { return piece.text.size(); }));
    return pieces;
}

String withTagsClosed(std::string_view typed, const std::vector<ChatPiece>& tags) {
    String closed;
    while (!typed.empty()) {
        // At "<e>12" the longest tag that fits is copied whole and closed, other text goes over
        // byte by byte. A tag has at least its three opening characters, so each round moves on.
        // One that the player has damaged no longer matches and stays plain text.
        const auto tag =
            std::ranges::find_if(tags, [&](const ChatPiece& each) { return typed.starts_with(each.text); });
        const std::size_t length = tag == tags.end() ? 1 : tag->text.size();
        closed += typed.substr(0, length);
        typed.remove_prefix(length);
        if (tag != tags.end() && !typed.starts_with(tag->closing)) closed += tag->closing;
    }
    return closed;
}

/// A tag that the cut would go through is left out whole.
String cutToLength(std::string_view text) {
    const std::string_view kept = text.substr(0, getStringByNum(text, LONGEST_CHAT_MESSAGE).size());
    for (const ChatPiece& piece : chatPieces(text)) {
        // With single-byte text and a tag from 98 to 106, the cut at 100 falls inside it and 98
        // characters remain. A tag that ends exactly at 100 is kept.
        if (piece.isElement() && piece.text.begin() < kept.end() && piece.closing.end() > kept.end())
            return {kept.begin(), piece.text.begin()};
    }
    return String(kept);
}

/// Only the server writes notices, which run across everybody's screen. What stands round one may make up another.
String withoutNotices(String text) {
    while (true) {
        const auto pieces = chatPieces(text);
        const auto notice = std::ranges::find_if(
            pieces, [](const ChatPiece& piece) { return piece.isElement() && piece.text.starts_with("<g>"); });
        if (notice == pieces.end()) return text;
        // The pieces point into the text and are void after this, hence the new parse in each
        // round. The text gets shorter every time, so the loop ends.
        text.erase(static_cast<std::size_t>(notice->text.data() - text.data()),
                   notice->text.size() + notice->closing.size());
    }
}

}  // namespace

String editorTextOf(std::string_view draft) {
    String text;
    for (const ChatPiece& piece : chatPieces(draft)) text += piece.text;
    return text;
}

String draftFromEditor(std::string_view typed, std::string_view draft) {
    if (typed == editorTextOf(draft)) return String(draft);
    // Tags are closed first because the cut must see their ends. Notices go last, from the text as
    // it will be used, and removing them cannot make it too long again.
    return withoutNotices(cutToLength(Lexicon::filter(withTagsClosed(typed, insertedTags(draft)))));
}

}  // namespace ovri
