#pragma once

#include "ovri/module/common/layout/Text.h"
#include "widgets/UIListView.h"

namespace ovri {

/// One line of a RankTable.
struct RankLine {
    Int64 rank = 0;             // 0 for one who has none
    std::vector<String> cells;  // the columns after the rank; shown as they are, without colour runs
    bool own = false;           // marks the player's line
};

/// A ranking: heads, a list of lines with medals for the first three, and the player's own line fixed below it.
///
///     _table = put<RankTable>(body(), {.columns = {{getLang("rank_rank")}, {getLang("rank_name"), 2},
///                                                  {getLang("rank_power"), 1, Text::GOLD}}, .ownLine = true});
///     _table->show(lines);
class RankTable : public Node {
public:
    struct Heading {
        String text;
        double share = 1;  // of the width
        TextStyle style = Text::NAME;
    };

    struct Options {
        String name;
        std::vector<Heading> columns;  // the first is that of the rank
        bool ownLine = false;
        String empty;
        PLACE                 // without a size it fills its parent
        Handler<int> tapped;  // the index of the line, from 0
        Callback reachedEnd;  // the last line has come into sight: time for the next page
        /// Adds to a line what is no text, such as an emblem or a button. `extras` is as large as the line, and empty.
        std::function<void(Node& extras, int index)> decorate;
    };

    explicit RankTable(const Options& options);

    void show(std::vector<RankLine> lines, Keep keep = Keep::Nothing);
    /// Needs `ownLine`.
    void showOwn(RankLine line);
    void setHead(int column, String text);
    /// The middle of a column, counted from 0, in a line.
    double columnX(int column) const;

private:
    class Row;

    void onEnter() override { build(); }
    void build();
    double lineWidth() const;

    Options _options;
    std::vector<RankLine> _lines;
    std::vector<Ref<Text>> _heads;
    Ref<UIListView> _list;
    Ref<Row> _own;
};

}  // namespace ovri
