#pragma once

#include "ovri/module/common/layout/kit.h"

namespace ovri {

/// A line of the legion's news.
struct NewsLine {
    enum class Form { Markup, ColourRuns, MoreKey };

    Form form = Form::MoreKey;
    Int64 time = 0;
    String text;
};

/// Shows one, as high as its text needs, or the key that asks for the next page.
class InfoCenterCell : public Node {
public:
    static constexpr double WIDTH = 630, TIME_WIDTH = 110;

    explicit InfoCenterCell(const Callback& more);

    void show(const NewsLine& line);

private:
    Ref<Node> _news;
    Ref<Label> _time;
    Ref<UIRichText> _text;
    Ref<UIPushButton> _more;
};

}  // namespace ovri
