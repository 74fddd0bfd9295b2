/*
 * Fills the tab page once, in the constructor, with a section at the top centre that holds the
 * explaining text.
 */
#include "ovri/module/controlCenterModule/ControlCenterDesPanel.h"

#include "ovri/module/common/layout/Body.h"
#include "ovri/module/common/layout/Section.h"
#include "ovri/module/common/layout/Vista.h"
#include "ovri/module/language.h"

namespace ovri {

ControlCenterDesPanel::ControlCenterDesPanel(Borrowed<Node> container) : TabPage(container) {
    const auto frame = put<Section>(body(), {.x = display::cx(), .fromTop = 4});
    // Wraps at the frame's inner width, so a longer translation takes more lines.
    put<Text>(frame, {.text = getLang("control_center_des"), .size = 24, .wrap = true, .width = frame->innerWidth()});
    Vista::putAbove(*frame, "parade");
}

}  // namespace ovri
