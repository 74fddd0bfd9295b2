#include "ovri/module/common/layout/RankTable.h"

#include "ovri/module/common/Decor.h"
#include "ovri/module/common/language.h"
#include "widgets/ListOf.h"
#include "widgets/onTap.h"

namespace ovri {
namespace {

constexpr double HEAD_HEIGHT = 44, LINE_HEIGHT = 64, GAP = 4, RIM = 5, BREATH = 12;
constexpr Int64 MEDALS = 3;

}  // namespace

class RankTable::Row : public Node {
public:
    explicit Row(const RankTable& table) : Node({.width = table.lineWidth(), .height = LINE_HEIGHT}) {
        putPlate(*this, size());
        _mark = putPlate(*this, size(), "image/rank/rank_self_select.png");
        _medal = put<Picture>(*this, {.x = table.columnX(0), .y = LINE_HEIGHT / 2});
        for (int column = 0; const Heading& heading : table._options.columns) {
            _cells.push_back(put<Text>(*this, {.style = heading.style,
                                               .align = Align::Centre,
                                               .x = table.columnX(column),
                                               .y = LINE_HEIGHT / 2,
                                               .width = table.columnWidth(column) - BREATH}));
            ++column;
        }
        extras = put<Node>(*this, {.width = width(), .height = height()});
    }

    void show(const RankLine& line) {
        const bool medal = line.rank >= 1 && line.rank <= MEDALS;
        _mark->setVisible(line.own);
        _medal->setVisible(medal);
        if (medal) _medal->setPicture(join("image/rank/rank", line.rank, ".png"));
        _cells[0]->setText(medal ? "" : line.rank > 0 ? join(line.rank) : getLang("common_unranked"));
        for (std::size_t i = 1; i < _cells.size(); ++i) {
            _cells[i]->setText(i <= line.cells.size() ? verbatim(line.cells[i - 1]) : "");
        }
    }

    Ref<Node> extras;
    int index = 0;

private:
    Ref<Picture> _mark, _medal;
    std::vector<Ref<Text>> _cells;
};

RankTable::RankTable(const Options& options) : _options(options) {
    setName(options.name);
    setSize({options.width, options.height});
}

double RankTable::lineWidth() const {
    return width() - 2 * RIM;
}

double RankTable::columnWidth(int column) const {
    double shares = 0;
    for (const Heading& heading : _options.columns) shares += heading.share;
    return lineWidth() * _options.columns.at(column).share / shares;
}

double RankTable::columnX(int column) const {
    double x = columnWidth(column) / 2;
    while (column > 0) x += columnWidth(--column);
    return x;
}

/// Not before the table has a parent, whose size it may need.
void RankTable::build() {
    if (_list) return;
    if (size().empty() && parent()) setSize(parent()->size());

    const auto head = putPlate(*this, {lineWidth(), HEAD_HEIGHT - GAP}, "#common/input_bg.png");
    head->setPosition({RIM, height() - HEAD_HEIGHT + GAP / 2});
    for (int column = 0; const Heading& heading : _options.columns) {
        _heads.push_back(put<Text>(head, {.text = heading.text,
                                          .align = Align::Centre,
                                          .x = columnX(column),
                                          .y = head->height() / 2,
                                          .width = columnWidth(column) - BREATH}));
        ++column;
    }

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
            onTap(row, {.limit = CELL_TAP_LIMIT, .press = Press::Shrink},
                  [this, &row = *row] { _options.tapped(row.index); });
        }
        return row;
    };
    list->fill = [this, &list = *list](Row& row, const RankLine& line) {
        row.index = list.indexOf(row) - 1;
        row.show(line);
        for (const auto& old : std::vector(row.extras->children())) old->dispose();
        if (_options.decorate) _options.decorate(*row.extras, row.index);
        // Not from inside the list's own loading: the answer may reload it.
        if (_options.reachedEnd && row.index + 1 == std::ssize(_lines)) nextFrame("end", _options.reachedEnd);
    };
    _list = list;
}

void RankTable::show(std::vector<RankLine> lines, Keep keep) {
    build();
    _lines = std::move(lines);
    _list->reload(keep);
}

void RankTable::showOwn(RankLine line) {
    build();
    if (!_own) {
        _own = make<Row>(*this);
        _own->setPosition({RIM, 1.5 * GAP});
        add(_own);
    }
    line.own = true;
    _own->show(line);
}

void RankTable::setHead(int column, String text) {
    build();
    _heads.at(column)->setText(std::move(text));
}

}  // namespace ovri
