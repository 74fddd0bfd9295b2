/*
 * Looks texts up by key in the languageconfig table, fills in their arguments and hands words to
 * the TipsWordManager; a key without a row comes back as its own text.
 */
#include "ovri/module/common/language.h"

#include "engine/tables.h"
#include "ovri/module/common/manager/TipsWordManager.h"

namespace ovri {

struct LanguageRow {
    String key;
    String text;
    TABLE("languageconfig", key, text)
};

String getLang(std::string_view key) {
    const auto* found = row<LanguageRow>(key);
    return found ? found->text : String(key);
}

std::optional<String> formatLang(std::string_view key, std::initializer_list<FormatArgument> arguments) {
    return format(getLang(key), arguments);
}

void showWord(std::string_view text, std::string_view band) {
    the<TipsWordManager>().showWord(text, band);
}

}  // namespace ovri
