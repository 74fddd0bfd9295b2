#include "ovri/module/commanderModule/view/TroopsCell.h"

#include "ovri/manager/RoleManager.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/screens.h"

namespace ovri {
namespace {

void openRanks() {
    open("GradeMod");
}

}  // namespace

TroopsCell::TroopsCell(const Options& options)
    : DetailsCell(options, "image/player/gradeLogo.png",
                  blueKey("ranks", getLang("commander_junXianLieBiao_text"), openRanks), openRanks) {}

void TroopsCell::updateDatas() {
    const auto& role = the<RoleManager>();
    const JunXianCfg* rank = role.getJunXianCfg(role.record().junXian);
    show(getLang("commander_10017", rank ? rank->name : getLang("common_none")), rank ? rank->daibing : 0);
}

}  // namespace ovri
