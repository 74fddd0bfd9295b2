/*
 * Shows morale as a gauge, and the band it falls in as an icon, a name and two effects. The
 * constructor makes the widgets without values, fills them through refresh, and only then places
 * the vista by the finished section. Later refreshes reuse the same widgets.
 */
#include "ovri/module/commanderModule/panel/MoralePanel.h"

#include "ovri/data/Rate.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/common/layout/Vista.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/util/NumberFormat.h"
#include "widgets/Bar.h"

namespace ovri {

MoralePanel::MoralePanel(Borrowed<Node> container) : TabPage(container) {
    const auto section =
        put<Section>(body(), {.title = getLang("commander_10047"), .gap = 18, .x = 320, .fromTop = ListRow::GAP});
    const double width = section->innerWidth();
    const auto stage = put<Node>(section, {.width = width, .height = 140});
    put<Picture>(stage, {.file = "image/player/gradeStage.png", .x = width / 2, .y = 70});
    _icon = put<Picture>(stage, {.scale = 1.3, .x = width / 2, .y = 72});
    _state = put<Text>(section, {.style = Text::TITLE, .align = Align::Centre, .width = width});

    const auto gauge = put<Node>(section, {.width = width, .height = 30});
    put<Text>(gauge, {.text = getLang("commander_10048"), .style = Text::NAME, .y = 15});
    // Anchored by its right edge and 100 narrower than the section, which leaves the left 100 to
    // the caption.
    _bar = put<Bar>(gauge, {.levelColours = true,
                            .labelSize = 18,
                            .x = width,
                            .y = 15,
                            .width = width - 100,
                            .height = 26,
                            .anchor = CENTER_RIGHT});
    _effects = put<Text>(section, {.size = 20, .align = Align::Centre, .wrap = true, .width = width});
    // This must come before the vista, because the effects text wraps and its number of lines is
    // unknown until it is set. The class name spells out that no override in a subclass is called
    // during construction.
    MoralePanel::refresh();  // for the section's full height
    Vista::putAbove(*section, "parade");
}

void MoralePanel::refresh() {
    const auto& role = the<RoleManager>();
    _bar->setPercent(percent(role.record().shiQi, FULL_RATE));
    _bar->setLabel(rateText(role.record().shiQi));
    // Without a band the name, icon and effects stay as they were, while the gauge above has
    // already moved.
    if (const auto* band = role.getMoraleKey()) {
        _state->setText(getLang("commander_10049", band->name));
        _icon->setPicture(band->icon);
        _effects->setText(getLang("commander_10050", rateToPercent(band->shuxing), rateToPercent(band->sunbinglv)));
    }
}

}  // namespace ovri
