#include "ovri/module/commanderListModule/growthViews.h"

#include "ovri/data/generalGrowth.h"
#include "ovri/manager/BuildManager.h"
#include "ovri/module/language.h"
#include "ovri/movie/BlendMovie.h"

namespace ovri {

String qualityBonusText(const JunguanCfg& general, int quality) {
    if (general.isCivil()) return getLang("commanderList_1031", prosperityOfQuality(general, quality));
    return getLang("commanderList_1013", troopsOfQuality(general, quality));
}

String postText(Int64 buildId) {
    const BuildData* building = the<BuildManager>().getBuildDataById(buildId);
    const auto* type = building && building->lv > 0 ? row<JianZhuLeiXingCfg>(building->type) : nullptr;
    return type ? getLang("commanderList_1049", type->name) : String();
}

void playGrowthEffect(Node& portrait) {
    const auto flash = put<BlendMovie>(portrait, {.frames = "upgradeLevelEffect",
                                                  .count = 1,
                                                  .removeWhenFinished = true,
                                                  .delay = 0.1,
                                                  .blend = Blend::Add,
                                                  .x = portrait.width() / 2,
                                                  .y = portrait.height() / 2,
                                                  .z = 9});
    flash->setScale(1.4, 1);
    flash->play();
}

}  // namespace ovri
