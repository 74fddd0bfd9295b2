/*
 * Builds a ranking out of a head, a list of lines and an optional fixed line at the bottom. The
 * public methods that need these parts call build() first, which makes them once. show() stores
 * the lines and reloads the list, which fetches them through source, makes rows through makeCell
 * and writes them through fill.
 */
#include "ovri/module/common/layout/RankTable.h"

#include "ovri/module/common/layout/TableRow.h"
#include "widgets/ListOf.h"
#include "widgets/onTap.h"

namespace ovri {
namespace {

constexpr double HEAD_HEIGHT = 44, LINE_HEIGHT = 64, GAP = 4, RIM = 5;

}  // namespace

class RankTable::Row : public TableRow {
public:
    explicit Row(const RankTable& table)
        : TableRow({table._options.columns, table.lineWidth()}, LINE_HEIGHT),
          extras(put<Node>(*this, {.width = width(), .height = height()})) {}

    void show(const RankLine& line) {
        // Leaves the rank's column empty for showRank().
        std::vector<String> texts{""};
        texts.insert(texts.end(), line.cells.begin(), line.cells.end());
        showCells(texts);
        showRank(line.rank);
        setOwn(line.own);
    }

    Ref<Node> extras;
    // Counted from 0 and set anew at each fill of a list row.
    int index = 0;
};

RankTable::RankTable(const Options& options) : _options(options) {
    setName(options.name);
    setSize({options.width, options.height});
}

double RankTable::lineWidth() const {
    return width() - 2 * RIM;
}

double RankTable::columnX(int column) const {
    return TableColumns{_options.columns, lineWidth()}.middleOf(column);
}

/// Not before the table has a parent, whose size it may need.
void RankTable::build() {
    // _list is set at the end of the first run, so a later call stops here.
    if (_list) return;
    if (size().empty() && parent()) setSize(parent()->size());

    _heads = put<TableHead>(*this,
                            {.columns = {_options.columns, lineWidth()}, .x = width() / 2, .fromTop = HEAD_HEIGHT / 2})
                 ->texts();

    // Room for the own line: 64 + 3 * 4 = 76. That line stands at 6, so 6 is left above it as
    // well.
    const double bottom = _options.ownLine ? LINE_HEIGHT + 3 * GAP : 0;
    const auto list = put<ListOf<Row, RankLine>>(*this, {.name = "ranks",
                                                         .gap = GAP,
                                                         .empty = _options.empty,
                                                         .y = bottom,
                                                         .width = width(),
                                                         .height = height() - HEAD_HEIGHT - bottom});
    list->source = [this] { return _lines; };
    list->makeCell = [this] {
        auto row = make<Row>(*this);
        if (_options.tapped) {
            // The index is read at the tap and not captured, because the row may show another line
            // by then.
            onTap(row, {.press = Press::Shrink}, [this, &row = *row] { _options.tapped(row.index); });
        }
        return row;
    };
    list->fill = [this, &list = *list](Row& row, const RankLine& line) {
        row.index = list.indexOf(row) - 1;
        row.show(line);
        // Goes through a copy, because disposing of a child may change the list of children.
        // decorate then finds extras empty.
        for (const auto& old : std::vector(row.extras->children())) old->dispose();
        if (_options.decorate) _options.decorate(*row.extras, row.index);
        // Not from inside the list's own loading: the answer may reload it.
        if (_options.reachedEnd && row.index + 1 == std::ssize(_lines)) nextFrame("end", _options.reachedEnd);
    };
    _list = list;
}

void RankTable::show(std::vector<RankLine> lines, Keep keep) {
    build();
    // Must come before the reload, which reads the lines through source.
    _lines = std::move(lines);
    _list->reload(keep);
}

void RankTable::showOwn(RankLine line) {
    build();
    if (!_own) {
        // Made outside makeCell and fill, so this row gets no tap handler and no decoration.
        _own = make<Row>(*this);
        _own->setPosition({RIM, 1.5 * GAP});
        add(_own);
    }
    line.own = true;
    _own->show(line);
}

void RankTable::setHead(int column, String text) {
    build();
    // Column 0 is the rank's; at() throws for a column that does not exist.
    _heads.at(column)->setText(std::move(text));
}

}  // namespace ovri
