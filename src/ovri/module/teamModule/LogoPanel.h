#pragma once

#include "ovri/data/TeamTables.h"
#include "ovri/manager/LegionLife.h"
#include "ovri/module/common/layout/kit.h"

namespace ovri {

/// An icon or a frame over the name of its state. A tap announces it.
class LogoCell : public Node {
public:
    explicit LogoCell(TeamLogoCfg::Kind kind);

    void show(const LegionLogo& logo, Int64 selectedId);

private:
    Int64 _id = 0;
    Ref<Picture> _backing, _image, _selection;
    Ref<Text> _state;
};

/// All icons, or all frames, that a legion's emblem can have.
class LogoPanel : public Node {
public:
    struct Options {
        PLACE
    };

    /// Draws the states anew, with the mark on that one.
    void upDataInfo(Int64 selectedId);

protected:
    LogoPanel(const Options& options, TeamLogoCfg::Kind kind, int columns);

private:
    Ref<GridOf<LogoCell, LegionLogo>> _grid;
};

struct LogoIconPanel : LogoPanel {
    explicit LogoIconPanel(const Options& options) : LogoPanel(options, TeamLogoCfg::Kind::Icon, 4) {}
};

struct LogoBorderPanel : LogoPanel {
    explicit LogoBorderPanel(const Options& options) : LogoPanel(options, TeamLogoCfg::Kind::Frame, 3) {}
};

}  // namespace ovri
