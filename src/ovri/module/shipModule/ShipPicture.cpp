/*
 * Draws a carrier over a sea background. The constructor creates the three pictures once, and
 * show() then only swaps their images and visibility.
 */
#include "ovri/module/shipModule/ShipPicture.h"

#include "ovri/data/ModelTables.h"
#include "ovri/manager/ShipManager.h"

namespace ovri {

ShipPicture::ShipPicture(const Options& options) {
    setName(options.name);
    setSize({options.width, options.height});
    setAnchor(CENTER);
    // Without a given scale, height / 400 is held between 0.8 and 1.3: a height of 480 gives 1.2,
    // one of 200 gives 0.8.
    const double scale = options.scale.value_or(std::clamp(height() / 400, 0.8, 1.3));
    const Point middle = size().centre();
    const auto sea = put<Picture>(*this, {.file = "image/ship/ship_bg.png", .x = middle.x, .y = middle.y});
    sea->setScale(std::min(scale * 1.2, width() / sea->width()), std::min(scale * 1.3, height() / sea->height()));
    _ship = put<Picture>(*this, {.scale = scale, .x = middle.x, .y = middle.y - 16 * scale});
    _state = put<Picture>(*this, {.x = width() - 4, .fromTop = 4, .anchor = TOP_RIGHT});
}

void ShipPicture::show(const HangMuCfg& type, std::optional<UInt16> status) {
    auto* model = row<MoXingCfg>(type.model_1);
    // With no model row or no picture the ship is hidden, so the previous type does not stay in
    // sight.
    _ship->setVisible(model && _ship->setPicture(model->path));
    _state->setVisible(status.has_value());
    _state->setPicture(status == ShipManager::BUSY ? "image/ship/state_1.png" : "image/ship/state_0.png");
}

}  // namespace ovri
