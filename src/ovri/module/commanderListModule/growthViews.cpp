#include "ovri/module/commanderListModule/growthViews.h"

#include <cmath>

#include "ovri/data/GeneralTables.h"
#include "ovri/manager/BuildManager.h"
#include "ovri/module/common/language.h"
#include "ovri/movie/BlendMovie.h"

namespace ovri {

String qualityBonusText(const JunguanCfg& general, int quality) {
    const auto* grade = row<ShengPinCfg>(quality);
    if (!grade) return {};
    const auto share = [](double base, double rate) { return static_cast<Int64>(std::ceil(base * rate / 10000)); };
    if (general.isCivil()) return getLang("commanderList_1031", share(general.fanrongdu, grade->fanrongdu));
    return getLang("commanderList_1013", share(general.daibing, grade->daibing));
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
