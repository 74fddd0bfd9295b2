/*
 * Reads a screen's id and an optional tab from text, and opens that screen with the tab as its
 * load data.
 */
#include "ovri/module/common/ScreenTarget.h"

#include <utility>

#include "engine/format.h"
#include "ovri/module/screens.h"

namespace ovri {

std::optional<ScreenTarget> ScreenTarget::parse(std::string_view text) {
    const std::vector<String> pieces = split(text, "|", Empty::Drop);
    // A piece that is missing, no number or too large for an int gives nothing. So "8|x" opens
    // screen 8 without a tab, while "x|2" is refused.
    const auto number = [&](std::size_t place) -> std::optional<int> {
        const auto value = place < pieces.size() ? parseInteger(pieces[place]) : std::nullopt;
        if (!value || !std::in_range<int>(*value)) return std::nullopt;
        return static_cast<int>(*value);
    };
    const auto id = number(0);
    if (!id || ScreenName(*id).name.empty()) return std::nullopt;
    return ScreenTarget{*id, number(1)};
}

void ScreenTarget::open() const {
    // As JSON, since each screen reads the tab into a struct of its own.
    ovri::open(id, index ? LoadData::fromJson(join(R"({"index":)", *index, "}")) : LoadData());
}

}  // namespace ovri
