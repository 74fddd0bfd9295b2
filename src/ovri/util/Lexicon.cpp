/*
 * Finds and masks banned words by looking up the beginnings of the text at each byte position in a
 * table keyed by word. bannedPrefix does the lookup for both the search and the filter.
 * checkSensitiveWord strips characters first and filters what is left.
 */
#include "ovri/util/Lexicon.h"

#include "engine/tables.h"

namespace ovri {

struct BannedWord {
    String word;
    TABLE("common/lexiconconfig", word)
};
TABLE_KIND(BannedWord)

namespace {

// In bytes. The upper bound keeps the search linear in the length of the text.
constexpr std::size_t SHORTEST_WORD = 2, LONGEST_WORD = 32;
constexpr std::string_view MASK = "**";
constexpr std::string_view ERROR_CHARS = " \\#";

/// The shortest banned word with which the text begins.
std::string_view bannedPrefix(const Table<BannedWord>& words, std::string_view text) {
    // Lengths are tried upward, so the shortest word wins. A word outside the bounds is not found
    // even if the table has it.
    for (std::size_t length = SHORTEST_WORD; length <= std::min(text.size(), LONGEST_WORD); ++length) {
        // Returns the table's own text, not a part of the input, so filter can go on using it
        // while maskAll rewrites the string.
        if (auto* banned = words.find(text.substr(0, length))) return banned->word;
    }
    return {};
}

void maskAll(String& text, std::string_view word) {
    // Goes on behind the mask, so a word that matches the mask itself cannot be replaced for ever.
    for (auto at = text.find(word); at != String::npos; at = text.find(word, at + MASK.size())) {
        text.replace(at, word.size(), MASK);
    }
}

}  // namespace

std::string_view Lexicon::firstBannedWord(std::string_view text) {
    const auto& words = table<BannedWord>();
    for (; !text.empty(); text.remove_prefix(1)) {
        if (const auto word = bannedPrefix(words, text); !word.empty()) return word;
    }
    return {};
}

String Lexicon::filter(std::string_view text) {
    const auto& words = table<BannedWord>();
    String masked(text);
    // The size is read anew each time because masking changes it. With "bad" banned, "a bad bad"
    // becomes "a ** **" in one step at position 2.
    for (std::size_t at = 0; at < masked.size(); ++at) {
        const auto word = bannedPrefix(words, std::string_view(masked).substr(at));
        if (!word.empty()) maskAll(masked, word);
    }
    return masked;
}

String Lexicon::delErrorChar(std::string_view text) {
    String kept(text);
    std::erase_if(kept, [](char each) { return ERROR_CHARS.find(each) != std::string_view::npos; });
    return kept;
}

String checkSensitiveWord(std::string_view text) {
    return Lexicon::filter(Lexicon::delErrorChar(text));
}

}  // namespace ovri
