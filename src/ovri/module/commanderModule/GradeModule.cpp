#include "ovri/module/commanderModule/GradeModule.h"

#include "ovri/data/GameDef.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/TabData.h"
#include "ovri/module/commanderModule/panel/ExploitPanel.h"
#include "ovri/module/commanderModule/panel/MoralePanel.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/common/manager/AlertManager.h"
#include "ovri/module/screens.h"
#include "ovri/net/Proto/Player.h"

namespace ovri {

void GradeModule::initUI() {
    setTitle(getLang("commander_10008"));
    putHeader(*body().top(ListRow::HEIGHT + ListRow::GAP));
    addTab(getLang("commander_10044"), [this] { return makePage<ExploitPanel>(); });
    addTab(getLang("commander_10045"), [this] { return makePage<MoralePanel>(); });
}

void GradeModule::registerAll() {
    addEvent<PlayerAttrNotify>([this] {
        refreshHeader();
        if (TabPage* shown = page(selectedIndex())) shown->refresh();
    });
}

void GradeModule::putHeader(Node& strip) {
    constexpr double LEFT = 133, UPPER = 76, LOWER = 36, MIDDLE = ListRow::HEIGHT / 2;
    const auto plate = put<ListRow>(strip, {.x = 320, .y = MIDDLE});
    _rankIcon = plate->putIcon<Picture>({.scale = 1.25});
    _roleName = put<Text>(plate, {.style = Text::NAME, .size = 24, .x = LEFT, .y = UPPER, .width = 260});
    _rankName = put<Text>(plate, {.style = Text::GOLD, .x = LEFT, .y = LOWER, .width = 90});
    _morale = put<Text>(plate, {.size = 20, .x = LEFT + 100, .y = LOWER});
    _moraleIcon = put<Picture>(plate, {.scale = 0.5, .y = LOWER, .anchor = CENTER_LEFT});
    _ranking = put<UIPushButton>(
        plate, blueKey("ranking", getLang("commander_10009"), [] { open("RankMod", TabData{GameDef::RANK_JUNGONG}); }));
    _ranking->setPosition({484, MIDDLE});
    put<UIPushButton>(plate, {.name = "help", .skin = "#common/btn_tip.png", .x = 592, .y = MIDDLE, .click = [this] {
                                  onClickBtnTips();
                              }});
}

void GradeModule::onSelectedTabFun(int index) {
    _ranking->setVisible(index == EXPLOIT);
    refreshHeader();
}

void GradeModule::refreshHeader() {
    const auto& role = the<RoleManager>();
    _roleName->setText(verbatim(role.getRoleName()));
    const auto* rank = role.getJunXianCfg(role.record().junXian);
    _rankName->setText(rank ? rank->name : getLang("common_none"));
    if (rank) _rankIcon->setPicture(rank->tubiao);
    if (const auto* band = role.getMoraleKey()) {
        _morale->setText(getLang("commander_moraleLine_text", band->name));
        _moraleIcon->setPicture(band->icon);
        _moraleIcon->setX(_morale->box().right() + 6);
    }
}

void GradeModule::onClickBtnTips() const {
    const String text = getLang(selectedIndex() == EXPLOIT ? "commander_10018" : "commander_10051");
    the<AlertManager>().showPureTextTipsAlert({.type = "GradeModule:onClickBtnTips", .text = text, .width = 500});
}

SCREEN(GradeModule)

}  // namespace ovri
