/*
 * Texts are looked up in the language table by key, and whatever has no row there comes back
 * unchanged, so callers may hand in keys and finished sentences alike.
 */
#include "ovri/module/language.h"

#include <algorithm>
#include <cctype>

#include "engine/log.h"
#include "engine/tables.h"
#include "ovri/module/common/manager/TipsWordManager.h"

namespace ovri {
namespace {

/// Finished sentences are looked up too, and stand for themselves.
bool looksLikeKey(std::string_view text) {
    // Takes "server_none" but not "none" or "no server", so that finished sentences stay out of
    // the log. The letter is an unsigned char because std::isalnum is undefined for negative
    // values.
    return text.find('_') != text.npos &&
           std::ranges::all_of(text, [](unsigned char letter) { return std::isalnum(letter) || letter == '_'; });
}

}  // namespace

struct LanguageRow {
    String key;
    String text;
    TABLE("languageconfig", key, text)
};
TABLE_KIND(LanguageRow)

String getLang(std::string_view key) {
    if (const auto* found = row<LanguageRow>(key)) return found->text;
    if (looksLikeKey(key)) logOnce("missing text: " + String(key));
    return String(key);
}

std::optional<String> formatLang(std::string_view key, std::initializer_list<FormatArgument> arguments) {
    return format(getLang(key), arguments);
}

void showWord(std::string_view text, std::string_view band) {
    the<TipsWordManager>().showWord(text, band);
}

}  // namespace ovri
