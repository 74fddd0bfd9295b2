/*
 * Lists the configured reward bands of the merit ranking under a picture and an explanation. The
 * bands come from the configuration, and the list is reloaded when the last war's merit list
 * arrives.
 */
#include "ovri/module/cityBattleModule/panel/DetailRewardsPanel.h"

#include "ovri/manager/CityWarManager.h"
#include "ovri/module/common/FramedPicture.h"
#include "ovri/module/language.h"

namespace ovri {

DetailRewardsPanel::DetailRewardsPanel(Borrowed<Node> window) : TabPage(window) {
    constexpr double LOGO = 200;
    const auto head = body().top(124);
    put<FramedPicture>(head, {.file = "image/cityBattle/cityLogo.jpg", .x = 5, .y = 4, .anchor = BOTTOM_LEFT});
    // The text starts 22 right of the logo's 200 and is 240 narrower than the head, so it ends 18
    // before the right edge.
    put<Text>(head, {.text = getLang("cityBattle_1037"),
                     .style = {20, COLOR_5},
                     .wrap = true,
                     .x = LOGO + 22,
                     .y = head->height() / 2,
                     .width = head->width() - LOGO - 40,
                     .anchor = CENTER_LEFT});
    _bands = put<ListOf<DetailRewardCell, PaiHangJiangLiCfg>>(body(), {.name = "bands"});
    // Copies the bands into a vector of its own, so the list does not depend on the manager's
    // storage.
    _bands->source = [] {
        const auto bands = the<CityWarManager>().getMeritRankCfg();
        return std::vector(bands.begin(), bands.end());
    };
}

void DetailRewardsPanel::registerAll() {
    addEvent<CityLastMeritListRsp>([this] { refresh(); });
}

}  // namespace ovri
