#pragma once

#include <span>
#include <string_view>
#include <vector>

namespace ovri {

/// A text must fit a box that was made from its own measured width.
inline constexpr double WIDTH_TOLERANCE = 0.01;

/// A text broken into lines, in design units. It needs only the widths of the characters, never their pictures.
class Typeset {
public:
    struct Letter {
        char32_t code;
        float advance;
    };

    struct Row {
        std::size_t begin;
        std::size_t end;
        double width;
    };

    Typeset() = default;
    /// Lines end at "\n" and, if `limit` is above 0, wherever they must to be no wider than that.
    Typeset(std::string_view text, double size, double limit);

    /// None for an empty text.
    const std::vector<Row>& rows() const { return _rows; }
    std::span<const Letter> letters(const Row& row) const;
    double widest() const;

private:
    void addParagraph(std::size_t begin, std::size_t end, double limit);
    std::size_t nextRow(std::size_t begin, std::size_t end, double limit) const;
    void addRow(std::size_t begin, std::size_t end);

    std::vector<Letter> _letters;
    std::vector<Row> _rows;
};

double characterWidth(char32_t code, double size);

/// A comma, a full stop, a closing bracket: no row should begin with one.
bool closesPhrase(char32_t code);

/// Chinese, Japanese and Korean characters with their punctuation, and emoji: written without blanks between words.
constexpr bool ideographic(char32_t code) {
    return code >= 0x2e80;
}

}  // namespace ovri
