#include "ovri/module/teamModule/TechHallCell.h"

#include "ovri/event/EventName.h"
#include "ovri/module/common/HelpButton.h"
#include "ovri/module/teamModule/technology.h"

namespace ovri {

TechHallCell::TechHallCell()
    : ListRow({.button = blueKey("upgrade", getLang("team_1026"), [this] { onClickBtnUpgrade(); }), .height = 116}) {
    _progress = putUnder<Bar>({.labelSize = 16, .height = 22});
    const auto info = put<UIPushButton>(
        *this, {.name = "info", .skin = "#common/btn_tip.png", .scale = 0.8, .click = [this] { showInfo(); }});
    info->setPosition({button().x() - 94, height() - 32});
}

void TechHallCell::show(Int32 id) {
    _technology = id;
    const ShownTechnology technology(id);
    setIcon(technology.icon());
    setTitle(technology.title());
    setDetail(technology.description());
    _progress->show(technology.experience, technology.needed);
    setGray(button(), technology.isComplete);
}

void TechHallCell::onClickBtnUpgrade() const {
    if (!ShownTechnology(_technology).isAllowed) return showKey("team_1123");
    dispatchEvent(EventName::TEAM_OPEN_TECH_ALERT, _technology);
}

void TechHallCell::showInfo() const {
    const ShownTechnology technology(_technology);
    const String colour = technology.isAllowed ? COLOR_2_STR : COLOR_6_STR;
    const String next = technology.isComplete ? getLang("common_10020")
                                              : join(colour, getLang("team_1131", technology.reached + 1), COLOR_1_STR,
                                                     getLang("team_1132", technology.needed));
    infoBox(join("#f0d3a1", technology.title(), "\n", COLOR_1_STR, technology.description(), "\n \n",
                 getLang("team_1130"), next));
}

}  // namespace ovri
