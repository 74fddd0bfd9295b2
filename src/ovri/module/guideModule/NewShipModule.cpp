#include "ovri/module/guideModule/NewShipModule.h"

#include "ovri/module/common/hand.h"
#include "ovri/module/common/layout/kit.h"

namespace ovri {

void NewShipModule::doLoad(const LoadData& /*data*/) {
    Column& column = popup({.title = getLang("guide_19"), .width = 540}).column();
    const auto sea = put<Picture>(column, {.file = "image/guide/new_ship_bg.jpg"});
    put<Picture>(sea, {.file = "image/ship/ship_1.png", .x = sea->width() / 2, .y = sea->height() / 2 - 34});
    put<Picture>(sea, {.file = "image/guide/new_ship_word.png", .scale = 0.6, .x = sea->width() / 2, .fromTop = 34});
    put<Text>(column, {.text = getLang("guide_20"), .align = Align::Centre, .wrap = true, .width = 480});
    const auto key = put<UIPushButton>(column, goldKey("collect", getLang("research_collect"), [this] { close(); }));
    putHand(*column.parent(), column.toParent()(key->position()));
}

SCREEN(NewShipModule)

}  // namespace ovri
