#include "ovri/module/researchModule/TechCell.h"

#include "ovri/data/SkillTables.h"
#include "ovri/manager/AudioManager.h"
#include "ovri/manager/BuildManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/TeamManager.h"
#include "ovri/module/common/alert.h"
#include "ovri/module/common/language.h"
#include "ovri/module/researchModule/TechSkillTipPanel.h"
#include "ovri/util/TimeFormat.h"

namespace ovri {
namespace {

constexpr int RESEARCH_SOUND = 3024;
constexpr int HELP_ADVICE_LEVEL = 30;  // of the control centre

bool canAskForHelp(const ResearchListInfo& tech) {
    return tech.isHelped == 0 && the<RoleManager>().isInGroup();
}

void startResearch(UInt32 skillId) {
    auto& research = the<ResearchManager>();
    research.reqTech(skillId);
    if (the<BuildManager>().getControlCenterLv() >= HELP_ADVICE_LEVEL && research.getCurTechId() == 0 &&
        the<RoleManager>().isInGroup())
        showKey("team_1178");
    playAudio(RESEARCH_SOUND);
}

}  // namespace

TechCell::TechCell() : ListRow({.tapped = [this] { showTechTip(_skillId); }}) {
    _skillItem = putIcon<SkillCell>({.showLv = false, .tap = SkillCell::Tap::Nothing, .size = 84});
    _progressBar = put<Countdown>(*this, {.size = 16, .x = 263, .y = 40, .width = 260});
    _cancelBtn = put<UIPushButton>(*this, {.name = "cancel", .text = "", .size = BUTTON_SIZE_1, .x = 470, .y = 55,
                                           .click = [this] { onCancelClick(); }});
    _speedBtn = put<UIPushButton>(*this, {.name = "upgrade", .text = "", .skin = BUTTON_YELLOW, .size = BUTTON_SIZE_1,
                                          .x = 570, .y = 55, .click = [this] { onSpeedClick(); }});
}

void TechCell::show(const ResearchManager::Technology& technology) {
    const ResearchListInfo& tech = technology.info;
    const bool isIdle = tech.status == RESEARCH_IDLE, isRunning = tech.status == RESEARCH_RUNNING;
    _skillId = tech.id;
    _skillItem->setItemDatas(tech.id);
    setTitle(tech.lv > 0 ? join(_skillItem->getName(), " Lv.", tech.lv) : _skillItem->getName());
    _progressBar->setVisible(isRunning);
    isRunning ? _progressBar->start(timeLeftOf(tech), tech.totalTime) : _progressBar->stop();
    _cancelBtn->setButtonImageAll(isIdle ? BUTTON_BLUE : BUTTON_RED);
    _cancelBtn->setButtonLabelString(getLang(isIdle ? "research_detail" : "research_cancel"));
    if (isIdle) return showIdle(technology);

    setDetail(isRunning ? "" : getLang("armory_produce_wait"));
    _cancelBtn->setVisible(true);
    _speedBtn->setVisible(true);
    _speedBtn->setButtonLabelString(getLang(canAskForHelp(tech) ? "research_help" : "research_speed"));
    _speedBtn->setGray(!isRunning);
}

void TechCell::showIdle(const ResearchManager::Technology& technology) {
    const auto& research = the<ResearchManager>();
    const bool isLocked = the<BuildManager>().levelOf(GameDef::BUILDING_RESEARCH) < technology.cfg->lv_kaiqi;
    auto* next = research.getTechCostCfg(_skillId, technology.info.lv + 1);
    _cancelBtn->setVisible(!isLocked);
    _speedBtn->setVisible(!isLocked && next);
    _speedBtn->setButtonLabelString(getLang("research_tech"));
    _speedBtn->setGray(!technology.canUpgrade);
    if (isLocked) return setDetail(getLang("research_open", technology.cfg->lv_kaiqi), Text::MUTED.colour);
    if (!next) return setDetail(getLang("research_max"), Text::GOOD.colour);
    const String time = formatTime(research.getNeedTime(next->time, next->lv));
    setDetail(technology.canUpgrade ? getLang("research_time", time) : getLang("research_can_not_upgrade", time));
}

void TechCell::onSpeedClick() {
    auto& research = the<ResearchManager>();
    ResearchListInfo* tech = research.getTechInfo(_skillId);
    if (!tech || tech->status == RESEARCH_IDLE) return startResearch(_skillId);
    if (canAskForHelp(*tech)) {
        tech->isHelped = 1;
        the<TeamManager>().reqCorpsHelp(_skillId, TeamManager::HELP_RESEARCH);
        _speedBtn->setButtonLabelString(getLang("research_speed"));
        return showKey("team_1179");
    }
    showAlert({.type = "TechCell:onSpeedClick", .text = getLang("research_buy_time", research.speedUpPrice(*tech)),
               .today = true},
              [id = _skillId] { the<ResearchManager>().reqTechSpeed(id); });
}

void TechCell::onCancelClick() {
    auto* tech = the<ResearchManager>().getTechInfo(_skillId);
    if (!tech || tech->status == RESEARCH_IDLE) return showTechTip(_skillId);
    showAlert({.type = "TechCell:onCancelClick", .text = getLang("research_13"), .today = true},
              [id = _skillId] { the<ResearchManager>().reqTechCancel(id); });
}

}  // namespace ovri
