#include "ovri/module/teamModule/technology.h"

#include "ovri/manager/TeamManager.h"
#include "ovri/module/language.h"

namespace ovri {

ShownTechnology::ShownTechnology(Int64 id) {
    const auto& team = the<TeamManager>();
    if (const auto* known = team.getTechInfo(id)) {
        reached = known->lv;
        experience = known->curVal;
    }
    level = team.getTechTypeCfg(KeJiCfg::keyOf(id, std::max(reached, 1)));
    const KeJiCfg* next = team.getTechTypeCfg(KeJiCfg::keyOf(id, reached + 1));
    isComplete = !next;
    isAllowed = team.getKeJiLevel() > reached;
    if (isComplete) experience = 0;
    if (const KeJiCfg* bar = next ? next : level) needed = bar->exp;
}

String ShownTechnology::title() const {
    return level ? join(level->name, " ", getLang("common_role_level", reached)) : "";
}

}  // namespace ovri
