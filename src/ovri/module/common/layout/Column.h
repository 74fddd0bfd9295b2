#pragma once

#include "engine/text.h"
#include "ovri/module/common/layout/Arranged.h"
#include "widgets/Margins.h"

namespace ovri {

/// Whatever is put into it stands one below the other. It is as high as its content, and as wide unless a width is
/// given. Its anchor is the middle of its top. A node with only a height makes room.
///
///     auto column = put<Column>(body(), {.x = 320, .fromTop = 6});
///     put<Section>(column, {.title = getLang("team_notice")});
class Column : public Arranged {
public:
    struct Options {
        String name;
        double gap = 10;
        Align align = Align::Centre;
        PLACE
        Callback resized;
    };

    explicit Column(const Options& options);

protected:
    Column(const Options& options, const Margins& padding);
    void place(const std::vector<Member>& members) override;

private:
    Options _options;
    Margins _padding;
};

}  // namespace ovri
