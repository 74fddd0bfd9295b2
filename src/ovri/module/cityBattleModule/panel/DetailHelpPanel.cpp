/*
 * Puts the configured rules text into a scrolling column as large as the page. The text wraps at
 * the section's inner width, so a long one grows downwards, and it is read once, in the
 * constructor.
 */
#include "ovri/module/cityBattleModule/panel/DetailHelpPanel.h"

#include "ovri/manager/CityWarManager.h"
#include "ovri/module/common/layout/ScrollColumn.h"
#include "ovri/module/common/layout/kit.h"

namespace ovri {

DetailHelpPanel::DetailHelpPanel(Borrowed<Node> window) : TabPage(window) {
    Column& column = put<ScrollColumn>(body(), {.width = body().width(), .height = body().height()})->column();
    const auto section = put<Section>(column);
    put<Text>(section, {.text = the<CityWarManager>().getHelpCfg(BangZhuXinXiCfg::RULES),
                        .size = 20,
                        .wrap = true,
                        .width = section->innerWidth()});
}

}  // namespace ovri
