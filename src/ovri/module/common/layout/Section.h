#pragma once

#include "ovri/module/common/layout/Column.h"
#include "ovri/module/common/layout/Text.h"

namespace ovri {

/// A column on a plate, under a title if it has one. A height is the least that it takes.
///
///     auto section = put<Section>(column, {.title = getLang("team_info")});
///     put<Fact>(section, {.label = getLang("team_leader"), .value = verbatim(leader), .width =
///     section->innerWidth()});
class Section : public Column {
public:
    static constexpr double WIDTH = 630;  // unless given
    static constexpr double PADDING = 20;

    struct Options {
        String name;
        String title;
        String note;  // at the other end of the title's line
        double gap = 10;
        Align align = Align::Centre;
        PLACE
    };

    explicit Section(const Options& options);

    double innerWidth() const { return width() - 2 * PADDING; }
    // Both need a section that was made with a title.
    void setTitle(String title) { _title->setText(std::move(title)); }
    void setNote(String note) { _note->setText(std::move(note)); }

private:
    void place(const std::vector<Member>& members) override;

    Ref<Node> _plate, _head;
    Ref<Text> _title, _note;
};

}  // namespace ovri
