#include "engine/typeset.h"

#include <algorithm>

#include "engine/font.h"
#include "engine/format.h"

namespace ovri {
namespace {

constexpr std::u32string_view NEVER_FIRST = U"，。、；：？！）】》」』〉〕”’…—～％·,.;:?!)]}%";
constexpr std::u32string_view NEVER_LAST = U"（【《「『〈〔“‘￥([{$";

bool isBlank(char32_t code) {
    return code == ' ' || code == '\t';
}

bool mayBreakBetween(char32_t before, char32_t after) {
    if (!isBlank(before) && !ideographic(before) && !ideographic(after)) return false;
    return !isBlank(after) && !closesPhrase(after) && NEVER_LAST.find(before) == NEVER_LAST.npos;
}

}  // namespace

bool closesPhrase(char32_t code) {
    return NEVER_FIRST.find(code) != NEVER_FIRST.npos;
}

double characterWidth(char32_t code, double size) {
    return font().advance(code) * size;
}

Typeset::Typeset(std::string_view text, double size, double limit) {
    if (text.empty()) return;
    Font& face = font();
    const auto all = characters(text);
    _letters.reserve(all.size());
    std::size_t paragraph = 0;
    for (const Character& character : all) {
        if (character.code == '\n') {
            addParagraph(paragraph, _letters.size(), limit);
            paragraph = _letters.size();
        } else {
            _letters.push_back({character.code, static_cast<float>(face.advance(character.code) * size)});
        }
    }
    addParagraph(paragraph, _letters.size(), limit);
}

std::span<const Typeset::Letter> Typeset::letters(const Row& row) const {
    return std::span(_letters).subspan(row.begin, row.end - row.begin);
}

double Typeset::widest() const {
    return _rows.empty() ? 0 : std::ranges::max(_rows, {}, &Row::width).width;
}

void Typeset::addParagraph(std::size_t begin, std::size_t end, double limit) {
    while (limit > 0) {
        const std::size_t next = nextRow(begin, end, limit);
        if (next == end) break;
        std::size_t last = next;
        while (last > begin && isBlank(_letters[last - 1].code)) --last;
        addRow(begin, last);
        begin = next;
    }
    addRow(begin, end);
}

/// Where the row after the one at `begin` starts. Blanks hang over the edge; a word longer than a row is cut.
std::size_t Typeset::nextRow(std::size_t begin, std::size_t end, double limit) const {
    std::size_t over = begin;
    for (double width = 0; over < end; ++over) {
        width += _letters[over].advance;
        if (width > limit + WIDTH_TOLERANCE && over > begin && !isBlank(_letters[over].code)) break;
    }
    if (over == end) return end;
    for (std::size_t at = over; at > begin; --at) {
        if (mayBreakBetween(_letters[at - 1].code, _letters[at].code)) return at;
    }
    return over;
}

void Typeset::addRow(std::size_t begin, std::size_t end) {
    Row& row = _rows.emplace_back(Row{begin, end, 0});
    for (const Letter& letter : letters(row)) row.width += letter.advance;
}

}  // namespace ovri
