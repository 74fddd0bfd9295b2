/*
 * Shows a grid of legion icons or frames with the state of each and a mark on the selected one.
 * The panel's source fetches the list for its kind, and upDataInfo sets the fill that draws it, so
 * that has to run before the logos can appear. A tapped cell dispatches an event with its id; the
 * panel itself changes no selection.
 */
#include "ovri/module/teamModule/LogoPanel.h"

#include "ovri/event/EventName.h"
#include "ovri/manager/TeamManager.h"
#include "widgets/onTap.h"

namespace ovri {
namespace {

using Kind = TeamLogoCfg::Kind;

constexpr double WELL_SIDE = 92, LABEL_HEIGHT = 32;

Colour colourOf(LegionLogo::State state) {
    switch (state) {
        case LegionLogo::IN_USE: return COLOR_2;
        case LegionLogo::OWNED: return Text::NAME.colour;
        case LegionLogo::FOR_SALE: return Text::GOLD.colour;
        case LegionLogo::EXPIRED: return Text::BAD.colour;
        default: return Text::MUTED.colour;
    }
}

}  // namespace

LogoCell::LogoCell(Kind kind) {
    const bool isIcon = kind == Kind::Icon;
    // An icon cell is 92 + 12 = 104 wide, a frame cell 92 * 1.25 + 12 = 127; the height adds 26
    // for the label.
    const double scale = isIcon ? 1 : 1.25, side = WELL_SIDE * scale + 12;
    setSize({side, side + LABEL_HEIGHT - 6});
    const auto well = put<Node>(*this, {.x = side / 2, .y = height() - side / 2});
    well->setScale(scale);
    put<Picture>(well, {.file = "image/team/logoBg.png"});
    _backing = put<Picture>(well, {});
    _image = put<Picture>(well, {.scale = isIcon ? 1 : 0.7});
    _selection = put<Picture>(well, {.file = "image/common/install_select.png"});
    _state = put<Text>(*this, {.align = Align::Centre, .x = side / 2, .y = LABEL_HEIGHT / 2 - 2, .width = side});
    onTap(*this, [this, isIcon] {
        // Reads _id at the tap, so a reused cell announces the logo it shows now.
        dispatchEvent(isIcon ? EventName::TEAM_LOGO_ICON : EventName::TEAM_LOGO_BORDER, Int64{_id});
    });
}

void LogoCell::show(const LegionLogo& logo, Int64 selectedId) {
    auto* look = row<TeamLogoCfg>(logo.id);
    // An id without a table row leaves the cell as it was, with _id and pictures still matching.
    if (!look) return;
    _id = logo.id;
    setName(join("logo", logo.id));
    if (!look->ditu.empty()) _backing->setPicture(look->ditu);
    _image->setPicture(look->lujin);
    _selection->setVisible(logo.id == selectedId);
    _state->setText(getLang(join("team_state_", int{logo.stateNow()})), colourOf(logo.stateNow()));
}

LogoPanel::LogoPanel(const Options& options, Kind kind, int columns) {
    setSize({options.width, options.height});
    _grid = put<GridOf<LogoCell, LegionLogo>>(*this, {.columns = columns, .gap = 4});
    _grid->makeCell = [kind] { return make<LogoCell>(kind); };
    _grid->source = [kind] {
        return kind == Kind::Icon ? the<TeamManager>().getLogoIconInfo() : the<TeamManager>().getLogoBorderInfo();
    };
}

void LogoPanel::upDataInfo(Int64 selectedId) {
    // The fill holds the id by value, so a new selection needs a new fill, set before the reload
    // that uses it.
    _grid->fill = [selectedId](LogoCell& cell, const LegionLogo& logo) { cell.show(logo, selectedId); };
    _grid->reload(Keep::Place);
}

}  // namespace ovri
