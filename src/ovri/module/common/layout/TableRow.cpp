#include "ovri/module/common/layout/TableRow.h"

#include "ovri/module/common/Decor.h"
#include "ovri/module/language.h"

namespace ovri {
namespace {

constexpr double BREATH = 12;
constexpr Int64 MEDALS = 3;

Ref<Text> putCell(Node& row, const TableColumns& columns, int column, const TextStyle& style) {
    return put<Text>(row, {.style = style,
                           .align = Align::Centre,
                           .x = columns.middleOf(column),
                           .y = row.height() / 2,
                           .width = columns.widthOf(column) - BREATH});
}

}  // namespace

double TableColumns::widthOf(int column) const {
    double shares = 0;
    for (const auto& heading : headings) shares += heading.share;
    return width * headings.at(column).share / shares;
}

double TableColumns::middleOf(int column) const {
    double x = widthOf(column) / 2;
    while (column > 0) x += widthOf(--column);
    return x;
}

TableHead::TableHead(const Options& options) {
    setSize({options.columns.width, HEIGHT});
    setAnchor(CENTER);
    putPlate(*this, size(), "#common/input_bg.png");
    for (int column = 0; const auto& heading : options.columns.headings) {
        _texts.push_back(putCell(*this, options.columns, column++, Text::BODY));
        _texts.back()->setText(heading.text);
    }
}

TableRow::TableRow(const TableColumns& columns, double height)
    : Node({.width = columns.width, .height = height}), _columns(columns) {
    putPlate(*this, size());
    _mark = putPlate(*this, size(), "image/rank/rank_self_select.png");
    _mark->setVisible(false);
    _medal = put<Picture>(*this, {.x = columns.middleOf(0), .y = height / 2});
    for (int column = 0; const auto& heading : columns.headings) {
        _cells.push_back(putCell(*this, columns, column++, heading.style));
    }
}

void TableRow::showCells(const std::vector<String>& texts, std::optional<Colour> colour) {
    _medal->setVisible(false);
    for (std::size_t i = 0; i < _cells.size(); ++i) {
        _cells[i]->setText(i < texts.size() ? verbatim(texts[i]) : "",
                           colour.value_or(_columns.headings[i].style.colour));
    }
}

void TableRow::showRank(Int64 rank) {
    const bool medal = rank >= 1 && rank <= MEDALS;
    _medal->setVisible(medal);
    if (medal) _medal->setPicture(join("image/rank/rank", rank, ".png"));
    cell(0).setText(medal ? "" : rank > 0 ? join(rank) : getLang("common_unranked"));
}

Point TableRow::lastColumn() const {
    return {_columns.middleOf(static_cast<int>(_cells.size()) - 1), height() / 2};
}

}  // namespace ovri
