/*
 * Puts together a chest that can be pressed: a light, hidden until the chest is selected, the
 * button and the name below. The chest's number decides picture, name and colour.
 */
#include "ovri/module/activityModule/VipBoxCell.h"

#include "ovri/module/common/layout/Text.h"
#include "widgets/UIPushButton.h"

namespace ovri {

VipBoxCell::VipBoxCell(const Options& options) {
    const double middle = SIZE.width / 2, boxY = 96;
    setSize(SIZE);
    setAnchor(CENTER);
    _light = put<Picture>(*this, {.file = "image/activity/vipBoxSelectedBg.png", .x = middle, .y = boxY});
    _light->setVisible(false);
    // Box 2 gets the name box2 and the picture vipBox_2.png. The callback is copied, as the
    // options need not outlive the constructor.
    put<UIPushButton>(*this, {.name = join("box", options.box),
                              .skin = join("image/activity/vipBox_", options.box, ".png"),
                              .x = middle,
                              .y = boxY,
                              .click = [chosen = options.chosen] { chosen(); }});
    const auto* cfg = row<Act_12015Cfg>(options.box);
    // A box without a row in the table is left without a name.
    put<Text>(*this, {.style = Text::NAME, .align = Align::Centre, .x = middle, .y = 16, .width = SIZE.width})
        ->setText(cfg ? cfg->name : "", colourOf(options.box));
}

Colour VipBoxCell::colourOf(Int64 box) {
    return box == 1 ? COLOR_2 : box == 2 ? COLOR_3 : COLOR_4;
}

}  // namespace ovri
