/*
 * Lays out a text as one picture per character, with file names made from the prefix of the set
 * and the character itself. The options hold the current text, set and tint, and showText rebuilds
 * all pictures from them. The setters store a change first and rebuild only if the text or set
 * differs; a new tint is applied to the pictures in place.
 */
#include "ovri/module/common/DigitRow.h"

#include "engine/format.h"

namespace ovri {

std::string_view getPrefixOfType(NumType type) {
    constexpr std::string_view PREFIXES[] = {"#num2plist/common_",     "#num2plist/crtical_",   "#num2plist/power_",
                                             "#num2plist/power_add_",  "#num2plist/power_sub_", "#num2plist/level_",
                                             "#common/vip_",           "#num2plist/chat_vip_",  "#num2plist/main_",
                                             "#num2plist/main_black_", "#num2plist/stock_"};
    // The sets count from 1, and their order must match PREFIXES. A type of 0 wraps round to a
    // huge index, so the one comparison rejects it as well.
    const auto index = static_cast<std::size_t>(type) - 1;
    return index < std::size(PREFIXES) ? PREFIXES[index] : "";
}

DigitRow::DigitRow(const Options& options) : _options(options) {
    setAnchor(CENTER);
    setCascade(true);
    showText();
}

double DigitRow::setText(String text) {
    if (std::exchange(_options.text, text) != text) showText();
    return width();
}

// Zero counts as positive here: with PlusToo it becomes "+0".
double DigitRow::setNumber(double number, Sign sign) {
    return setText((sign == Sign::PlusToo && number >= 0 ? "+" : "") + shortest(number));
}

void DigitRow::setType(NumType type) {
    if (std::exchange(_options.type, type) != type) showText();
}

void DigitRow::setFactors(const TintFactors& tint) {
    _options.tint = tint;
    for (const auto& digit : _digits) setTint(digit, tint.r, tint.g, tint.b);
}

void DigitRow::showText() {
    for (const auto& digit : std::exchange(_digits, {})) digit->remove();
    Point next;
    double rowHeight = _options.height;
    for (const Character& character : characters(_options.text)) {
        const String file = join(getPrefixOfType(_options.type), character.bytes, ".png");
        auto digit = put<Picture>(*this, {.file = file, .x = next.x, .y = next.y, .anchor = BOTTOM_LEFT});
        // A picture without height keeps its scale, which avoids a division by zero.
        if (_options.height > 0 && digit->height() > 0) digit->setScale(_options.height / digit->height());
        if (const auto& tint = _options.tint) setTint(digit, tint->r, tint->g, tint->b);
        if (_options.height <= 0) rowHeight = std::max(rowHeight, digit->height());
        // Uses the scaled width. Two digits 10 wide with a gap of -3 stand at 0 and 7, and the row
        // ends up 14 wide.
        next += Point{digit->width() * digit->scaleX(), 0} + _options.gap;
        _digits.push_back(std::move(digit));
    }
    // Only a row that climbs grows taller by its gaps; one that descends keeps the height of its
    // pictures.
    setSize({next.x, rowHeight + std::max(next.y, 0.0)});
}

}  // namespace ovri
