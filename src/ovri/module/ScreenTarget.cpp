/*
 * Turns text such as "8|2" into a screen id with an optional tab, and opens that screen with the
 * tab and further fields packed as JSON. parse() reads both numbers through numberAt(), so an
 * unreadable tab merely drops out, while an unreadable id rejects the whole text.
 */
#include "ovri/module/ScreenTarget.h"

#include <utility>

#include "engine/format.h"

namespace ovri {

std::optional<int> numberAt(std::string_view pieces, std::size_t place) {
    const std::vector<String> all = split(pieces, "|", Empty::Drop);
    const auto value = place < all.size() ? parseInteger(all[place]) : std::nullopt;
    if (!value || !std::in_range<int>(*value)) return std::nullopt;
    return static_cast<int>(*value);
}

std::optional<ScreenTarget> ScreenTarget::parse(std::string_view text) {
    const auto id = numberAt(text, 0);
    if (!id || ScreenName(*id).name.empty()) return std::nullopt;
    return ScreenTarget{*id, numberAt(text, 1)};
}

void ScreenTarget::open(std::initializer_list<Field> more, IfOpen ifOpen) const {
    // As JSON, since each screen reads the fields into a struct of its own.
    String fields = index ? join(R"("index":)", *index) : String();
    for (const auto& [name, value] : more) {
        // The comma depends on what is already there, so a first field without an index before it
        // gets none.
        if (value) fields += join(fields.empty() ? "" : ",", "\"", name, "\":", *value);
    }
    ovri::open(id, fields.empty() ? LoadData() : LoadData::fromJson("{" + fields + "}"), ifOpen);
}

}  // namespace ovri
