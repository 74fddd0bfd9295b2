/*
 * Sets a plate with a text beside an animated figure. The constructor builds plate and text once,
 * while onEnter() replaces the figure each time the node enters the scene.
 */
#include "ovri/module/activityModule/Briefing.h"

#include "ovri/manager/RoleManager.h"
#include "ovri/module/activityModule/ActivityPanel.h"
#include "ovri/module/common/Decor.h"
#include "ovri/movie/SpineMovie.h"

namespace ovri {
namespace {

constexpr double SCALE = 0.46, SECRETARY_X = 62, PLATE_X = 122, PADDING = 16, GAP = 5;

}  // namespace

Briefing::Briefing(const Options& options) {
    setSize({ActivityPanel::WIDTH + 2 * GAP, HEIGHT});
    // The plate is 515 - 122 - 5 = 388 wide and 128 - 20 = 108 high, which leaves 356 by 76 for
    // the text inside the padding.
    const Size plate{width() - PLATE_X - GAP, HEIGHT - 4 * GAP};
    putPlate(*this, plate)->setPosition({PLATE_X, 2 * GAP});
    put<Text>(*this, {.text = options.help.empty() ? options.text : the<RoleManager>().getCommonTipsCfg(options.help),
                      .wrap = true,
                      .x = PLATE_X + PADDING,
                      .y = height() - 2 * GAP - PADDING,
                      .width = plate.width - 2 * PADDING,
                      .height = plate.height - 2 * PADDING});
}

/// She can be in one place at a time, so she comes anew whenever the panel is shown.
void Briefing::onEnter() {
    if (_secretary) _secretary->dispose();
    // The negative scaleX mirrors the figure without changing its size.
    _secretary =
        put<SpineMovie>(*this, {.file = "skeleton/mishu", .scaleX = -SCALE, .scaleY = SCALE, .x = SECRETARY_X});
    _secretary->playAction(0, "stand", Play::Loop);
}

}  // namespace ovri
