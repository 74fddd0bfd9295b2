#include "ovri/module/controlCenterModule/ControlCenterDesPanel.h"

#include "ovri/module/common/language.h"
#include "ovri/module/common/layout/Body.h"
#include "ovri/module/common/layout/Section.h"
#include "ovri/module/common/layout/Vista.h"

namespace ovri {

ControlCenterDesPanel::ControlCenterDesPanel(Borrowed<Node> container) : TabPage(container) {
    constexpr double GAP = 24;
    const auto frame = put<Section>(
        body(), {.gap = GAP, .x = display::cx(), .fromTop = 12, .width = 610, .height = body().height() - 27});
    const auto text = put<Text>(
        frame, {.text = getLang("control_center_des"), .size = 24, .wrap = true, .width = display::width() - 80});
    const double room = std::min(frame->height() - text->height() - GAP - 2 * Section::PADDING, Vista::HIGHEST);
    if (room >= Vista::LEAST) put<Vista>(frame, {.place = "parade", .width = frame->innerWidth(), .height = room});
}

}  // namespace ovri
