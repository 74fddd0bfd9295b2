/*
 * Fills a page with a banner and a list whose source copies the recipes out of the DIY manager.
 * The constructor sets the source without loading it; refresh does that and keeps the player's
 * place.
 */
#include "ovri/module/teamModule/TeamWelfareLookPanel.h"

#include "ovri/manager/DiyManager.h"

namespace ovri {

TeamWelfareLookPanel::TeamWelfareLookPanel(Borrowed<Node> window) : TabPage(window) {
    const auto banner = body().top(192);
    put<Picture>(banner, {.file = "map/banner/6.jpg", .x = display::cx(), .y = banner->height() / 2});
    _goods = put<ListOf<DiyGoodsCell, ZhiZGCgongnengCfg>>(body(), {.name = "goods"});
    _goods->source = [] {
        const auto recipes = the<DiyManager>().getDiyGoodsCfgArr();
        return std::vector(recipes.begin(), recipes.end());
    };
}

void TeamWelfareLookPanel::refresh() {
    _goods->reload(Keep::Place);
}

}  // namespace ovri
