/*
 * Measures and cuts text by giving each character a weight and adding the weights up. Counts and
 * estimated widths differ only in their Weights: weigh() sums a whole text, and
 * beginningThatReaches() stops at a goal. cutName() has its own loop because it must stay within
 * its limit instead of reaching it.
 */
#include "ovri/util/TextUtil.h"

#include "engine/text.h"

namespace ovri {
namespace {

/// What characters count for in a measure.
struct Weights {
    double ascii = 1;
    double other = 1;
    double lineBreak = 0;

    double of(const Character& character) const {
        if (character.code == '\n') return lineBreak;
        return character.code < 0x80 ? ascii : other;
    }
};

Weights widthsAt(double fontSize) {
    // `lineBreak` stays 0, so several lines are measured as though they were one.
    return {.ascii = textWidth("a", fontSize), .other = textWidth("号", fontSize)};
}

double weigh(std::string_view text, const Weights& weights) {
    double sum = 0;
    for (const Character& character : characters(text)) sum += weights.of(character);
    return sum;
}

/// The beginning up to and including the character that reaches `goal`.
String beginningThatReaches(std::string_view text, const Weights& weights, double goal) {
    String taken;
    double sum = 0;
    for (const Character& character : characters(text)) {
        taken += character.bytes;
        // The test comes after the adding, so a text that is not empty yields a character even for
        // a goal of 0.
        if ((sum += weights.of(character)) >= goal) break;
    }
    return taken;
}

}  // namespace

int getStringNum(std::string_view text) {
    return static_cast<int>(weigh(text, {}));
}

String getStringByNum(std::string_view text, int count) {
    return beginningThatReaches(text, {}, count);
}

double getStringWidth(std::string_view text, double fontSize, std::optional<double> eWidth,
                      std::optional<double> cWidth) {
    const Weights measured = widthsAt(fontSize);
    return weigh(text, {.ascii = eWidth.value_or(measured.ascii), .other = cWidth.value_or(measured.other)});
}

String getStringByWidth(std::string_view text, double fontSize, double width) {
    return beginningThatReaches(text, widthsAt(fontSize), width);
}

std::vector<String> getStringSplit(std::string_view text, std::string_view separators) {
    std::vector<String> pieces(1);
    for (const Character& character : characters(text)) {
        // This looks for all bytes of the character together, so a separator of several bytes
        // cannot match by just one of them.
        if (separators.find(character.bytes) == std::string_view::npos) {
            pieces.back() += character.bytes;
        } else {
            pieces.emplace_back();
        }
    }
    std::erase(pieces, "");
    return pieces;
}

CutText cutText(std::string_view text, int length) {
    // Here a line break counts: of "a\nb" a length of 2 takes "a\n", where getStringByNum() would
    // take all three.
    String taken = beginningThatReaches(text, {.lineBreak = 1}, length);
    // The size must be read before `taken` is moved from.
    const bool wasLonger = taken.size() < text.size();
    return {std::move(taken), wasLonger};
}

CutText cutName(std::string_view name, double limit) {
    constexpr Weights NAME_WEIGHTS{.ascii = 1.5, .other = 3, .lineBreak = 1.5};
    String taken;
    for (const Character& character : characters(name)) {
        // A limit of 6 holds four ASCII characters or two others; the character that would bring
        // it below 0 is left out.
        if ((limit -= NAME_WEIGHTS.of(character)) < 0) return {taken, true};
        taken += character.bytes;
    }
    return {taken, false};
}

}  // namespace ovri
