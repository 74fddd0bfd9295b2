/*
 * Turns numbers into short texts for display and compares doubles with a small tolerance.
 */
#include "ovri/util/NumberFormat.h"

#include <cmath>

#include "engine/format.h"
#include "ovri/data/Rate.h"

namespace ovri {

String shortNumber(double number) {
    if (number >= 1e15) return "???";
    // Written as a negation so that NaN ends here too, along with negative numbers.
    if (!(number >= 1000)) return shortest(number);

    // Whole numbers throughout: 1130 / 1000.0 lies below 1.13 and would be cut to 1.12.
    const auto whole = static_cast<Int64>(number);
    Int64 unit = 1000;
    const char* letter = "KMGT";
    for (; whole / unit >= 1000; unit *= 1000) ++letter;

    // Steps per unit decide the decimals: 1139 gives 1139 / 10 = 113, shown as "1.13K"; 12345
    // gives 123, shown as "12.3K".
    const Int64 steps = whole < 10 * unit ? 100 : whole < 100 * unit ? 10 : 1;
    const Int64 kept = whole / (unit / steps);
    return shortest(static_cast<double>(kept) / static_cast<double>(steps)) + *letter;
}

String numToChineseNum(Int64 number) {
    return number >= 0 && number < std::ssize(NumToChinese) ? String(NumToChinese[number]) : join(number);
}

bool isNumEqual(double a, double b) {
    return std::abs(a - b) < 1e-7;
}

String rateText(double rate) {
    return shortest(rateToPercent(rate)) + "%";
}

}  // namespace ovri
