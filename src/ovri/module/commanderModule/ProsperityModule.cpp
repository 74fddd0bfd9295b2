#include "ovri/module/commanderModule/ProsperityModule.h"

#include "ovri/manager/CommanderManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/commanderModule/view/HuiFuProsperityAlert.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/common/manager/AlertManager.h"
#include "ovri/net/Proto/Build.h"
#include "ovri/net/Proto/Player.h"
#include "widgets/Bar.h"

namespace ovri {
namespace {

constexpr int FIRST_JUMP = 5, LAST_JUMP = 22;  // the levels in progress to which the list moves
constexpr double JUMP_TO_Y = 382;

CommanderManager::Prosperity inEffect() {
    return the<CommanderManager>().getProsperityLevel(the<RoleManager>().record().fanRong);
}

void explain() {
    const auto [level, troops] = inEffect();
    const FanRongDuLvLCfg* next = the<CommanderManager>().getProsperityCfg(level + 1);
    const String rules = the<RoleManager>().getCommonTipsCfg("frd");
    the<AlertManager>().showPureTextTipsAlert(
        {.type = "ProsperityModule:onClickBtnTips",
         .text = next ? getLang("commander_curFanRongDu_tips", level, troops, next->id, next->daibing, rules)
                      : getLang("commander_hasMaxFanRongDu_tips", level, troops, rules),
         .width = 540});
}

}  // namespace

void ProsperityModule::initUI() {
    setTitle(getLang("commander_10052"));
    putTopBar(*body().top(ListRow::HEIGHT + 12));
    _list = put<ListOf<ProsperityListCell, FanRongDuLvLCfg>>(body(), {.bounce = false});
    _list->source = [] {
        const auto levels = the<CommanderManager>().getProCfg();
        return std::vector(levels.begin(), levels.end());
    };
}

void ProsperityModule::putTopBar(Node& strip) {
    const auto bar = put<ListRow>(strip, {.icon = "image/player/prosperityLogo.png",
                                          .button = goldKey("recover", getLang("commander_10053"),
                                                            [] { HuiFuProsperityAlert::show("ProsperityMod"); }),
                                          .x = strip.width() / 2,
                                          .y = strip.height() / 2});
    _topBar = bar;
    _level = put<Text>(bar, {.style = Text::TITLE, .x = 133, .y = 76, .width = 275});
    _progress = put<Bar>(bar, {.labelSize = 16, .x = 133, .y = 32, .width = 325, .height = 24, .anchor = CENTER_LEFT});
    put<UIPushButton>(bar, {.name = "tips", .skin = "#common/btn_tip.png", .x = 438, .y = 76, .click = explain});
}

void ProsperityModule::registerAll() {
    addEvent<ProsperActivateRsp>([this](ProsperActivateRsp& reply) {
        updateTopBar();
        showKey("commander_frdChange_tips", reply.lv);
    });
    addEvent<ProsperRecoverRsp>([](ProsperRecoverRsp& reply) {
        showKey(reply.result == 1 ? "commander_10088" : "commander_result_fail_text");
    });
    addEvent<PlayerAttrNotify>([this](PlayerAttrNotify& push) {
        for (const KeyInt64& change : push.attrList) {
            if (change.key == Attribute::PROSPERITY || change.key == Attribute::PROSPERITY_LEVEL) updateTopBar();
            if (change.key == Attribute::PROSPERITY_LEVEL) showLevels();
        }
    });
}

void ProsperityModule::doLoad(const LoadData&) {
    showLevels();
    updateTopBar();
}

void ProsperityModule::updateTopBar() {
    const PlayerData& role = the<RoleManager>().record();
    setGray(_topBar->button(), role.fanRong == role.fanRongMax);
    _progress->show(role.fanRong, role.fanRongMax);
    _level->setText(getLang("commander_10060", inEffect().level));
}

void ProsperityModule::showLevels() {
    constexpr double STEP = ProsperityListCell::HEIGHT + ProsperityListCell::GAP;
    const Int64 inProgress = Int64{the<RoleManager>().record().fanRongLv} + 1;
    const auto count = std::ssize(the<CommanderManager>().getProCfg());
    if (inProgress < FIRST_JUMP || inProgress >= count) {
        _list->reload(Keep::Place);
        return;
    }
    _list->reload();
    const double window = body().height();
    const double wanted = (std::min<Int64>(inProgress, LAST_JUMP) + 0.5) * STEP - (window - JUMP_TO_Y);
    _list->scrollBy({0, std::max(0.0, std::min(wanted, count * STEP - window))});
}

SCREEN(ProsperityModule)

}  // namespace ovri
