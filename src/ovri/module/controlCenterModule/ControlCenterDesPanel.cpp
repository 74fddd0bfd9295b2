#include "ovri/module/controlCenterModule/ControlCenterDesPanel.h"

#include "ovri/module/common/language.h"
#include "ovri/module/common/layout/Body.h"
#include "ovri/module/common/layout/Section.h"

namespace ovri {

ControlCenterDesPanel::ControlCenterDesPanel(Borrowed<Node> container) : TabPage(container) {
    const auto frame =
        put<Section>(body(), {.x = display::cx(), .fromTop = 12, .width = 610, .height = body().height() - 27});
    put<Text>(frame, {.text = getLang("control_center_des"), .size = 24, .wrap = true, .width = display::width() - 80});
}

}  // namespace ovri
