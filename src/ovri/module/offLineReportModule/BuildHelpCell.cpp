/*
 * Draws one line of a table: texts in equal columns, a thin rule at the bottom and a highlight for
 * the present level. The constructor makes the fixed parts, and show() can then be called for one
 * line after another.
 */
#include "ovri/module/offLineReportModule/BuildHelpCell.h"

#include "engine/picture.h"
#include "ovri/module/common/layout/Text.h"
#include "widgets/fillCells.h"

namespace ovri {

BuildHelpCell::BuildHelpCell() {
    setAnchor(CENTER);
    setSize(SIZE);
    _highlight = put<Picture>(*this, {.file = "image/offLineReport/choosebg.png", .x = width() / 2, .y = height() / 2});
    put<Picture>(
        *this,
        {.file = "#common/line3.png", .stretch = true, .x = width() / 2, .y = 1, .width = width() - 30, .height = 1});
}

void BuildHelpCell::show(const Line& line) {
    _highlight->setVisible(line.isPresentLevel);
    const std::size_t columns = line.texts.size();
    fillCells(
        _texts, line.texts,
        [&](int place) {
            // A text gets its place and width here, from the column count at that time; the second
            // callback changes only words and colour.
            return put<Text>(*this, {.size = 20,
                                     .align = Align::Centre,
                                     .x = columnX(place, columns),
                                     .y = height() / 2,
                                     .width = width() / static_cast<double>(columns)});
        },
        [&](Text& text, const String& words) {
            text.setText(words, line.isPresentLevel ? Text::GOLD.colour : Text::BODY.colour);
        });
}

double BuildHelpCell::columnX(std::size_t column, std::size_t columns) {
    // Column 1 of 3 has its middle at 590 * 1.5 / 3 = 295.
    return SIZE.width * (static_cast<double>(column) + 0.5) / static_cast<double>(columns);
}

}  // namespace ovri
