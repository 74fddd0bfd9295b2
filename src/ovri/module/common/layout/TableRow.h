#pragma once

#include "ovri/module/common/layout/RankTable.h"

namespace ovri {

/// How the columns of a table share its width.
struct TableColumns {
    std::vector<RankTable::Heading> headings;
    double width = 630;

    double widthOf(int column) const;
    double middleOf(int column) const;
};

/// The strip above a table's rows.
class TableHead : public Node {
public:
    static constexpr double HEIGHT = 40;

    struct Options {
        TableColumns columns;
        PLACE
    };

    explicit TableHead(const Options& options);

    const std::vector<Ref<Text>>& texts() const { return _texts; }

private:
    std::vector<Ref<Text>> _texts;
};

/// A plate with a text in each column. A RankTable is made of these; a list whose rows have keys or colours of their
/// own derives its cell from it.
class TableRow : public Node {
public:
    static constexpr double GAP = 4;

    TableRow(const TableColumns& columns, double height);

protected:
    /// From the left, as they are; the columns beyond them are emptied. Without a colour each has that of its heading.
    void showCells(const std::vector<String>& texts, std::optional<Colour> colour = {});
    Text& cell(int column) const { return *_cells.at(column); }
    /// In the first column, after showCells(): a medal for the first three.
    void showRank(Int64 rank);
    /// Marks the player's row.
    void setOwn(bool own) { _mark->setVisible(own); }
    /// For keys, in the last column.
    Point lastColumn() const;

private:
    TableColumns _columns;
    Ref<Picture> _mark, _medal;
    std::vector<Ref<Text>> _cells;
};

}  // namespace ovri
