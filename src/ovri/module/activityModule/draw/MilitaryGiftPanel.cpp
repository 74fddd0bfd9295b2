#include "ovri/module/activityModule/draw/MilitaryGiftPanel.h"

#include "ovri/data/DrawTables.h"
#include "ovri/module/common/Popup.h"
#include "ovri/module/common/layout/ScrollColumn.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/common/view/ItemCell.h"
#include "ovri/module/language.h"

namespace ovri {
namespace {

constexpr Size BOX{580, 700};
constexpr double ICON = 70;

void putSign(Node& line, const String& sign) {
    put<Text>(line, {.text = sign, .style = Text::GOLD, .size = 26});
}

/// "A + A + A = reward"
void putCombination(Column& section, const Act_12012_QianCfg& combination) {
    const auto line = put<ButtonRow>(section, {.gap = 12});
    for (std::size_t place = 0; place < combination.zuhe.size(); ++place) {
        if (place > 0) putSign(*line, "+");
        put<ItemCell>(line, {.item = {combination.zuhe[place]}, .isNum = false, .canClick = false, .size = ICON});
    }
    putSign(*line, "=");
    const auto& [itemId, amount] = combination.reward;
    put<ItemCell>(line, {.item = {itemId, amount}, .size = ICON});
}

}  // namespace

void showCombinations(int tier) {
    const auto box = showPopup(
        "ActivityMod",
        {.title = getLang("activity_1048"), .width = BOX.width, .height = BOX.height, .outside = Outside::Closes});
    const double margin = Popup::PADDING, width = BOX.width - 2 * margin;
    Column& column =
        put<ScrollColumn>(
            box, {.x = margin, .y = margin, .width = width, .height = BOX.height - Popup::TITLE_HEIGHT - 2 * margin})
            ->column();
    for (const int style : {Act_12012_QianCfg::THREE_ALIKE, Act_12012_QianCfg::TWO_ALIKE, Act_12012_QianCfg::SINGLE}) {
        const auto section = put<Section>(column, {.title = getLang(join("activity_105", style)), .width = width});
        for (const auto& combination : rows<Act_12012_QianCfg>()) {
            if (combination.dangci == tier && combination.style == style) putCombination(*section, combination);
        }
    }
}

}  // namespace ovri
