#include "ovri/module/guideModule/NewWeaponModule.h"

#include "ovri/manager/ArmoryManager.h"
#include "ovri/module/TabData.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/common/view/ArmoryPropertyMovie.h"
#include "ovri/util/Colours.h"

namespace ovri {

void NewWeaponModule::doLoad(const LoadData& data) {
    const auto* which = data.as<TabData>();
    const auto& armory = the<ArmoryManager>();
    const auto* unit = armory.getWeaponCfgById(which ? which->index : 0);
    if (!unit) return close();

    Node& plate =
        celebrate({.title = "image/guide/new_weapon_word.png",
                   .picture = make<Picture>(Picture::Options{.file = join("icon/wuqi/max_", unit->id, ".png")}),
                   .scale = 0.74,  // between the title and the name
                   .sounds = {3021, 3022}});
    put<Text>(plate, {.style = Text::TITLE, .align = Align::Centre, .width = 500})
        ->setText(unit->name, qualityColour(unit->pinzhi));
    Node& details = putDetails(170);
    put<Text>(details, {.text = unit->skillmiaoshu + "\n" + unit->kezhimiaoshu,
                        .style = Text::GOLD,
                        .wrap = true,
                        .x = 45,
                        .y = -70,
                        .width = 260,
                        .anchor = CENTER_LEFT});
    put<ArmoryPropertyMovie>(details, {.x = -270, .y = 6})
        ->setData(armory.getKeysAndValues(*unit),
                  std::vector<double>(unit->shuxingzhu.begin(), unit->shuxingzhu.end()));
    putSureKey(-310);
}

SCREEN(NewWeaponModule)

}  // namespace ovri
