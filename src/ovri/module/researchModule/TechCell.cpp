#include "ovri/module/researchModule/TechCell.h"

#include "ovri/data/SkillTables.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/AudioManager.h"
#include "ovri/manager/BuildManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/TeamManager.h"
#include "ovri/module/alert.h"
#include "ovri/module/language.h"
#include "ovri/module/researchModule/TechSkillTipPanel.h"

namespace ovri {
namespace {

constexpr int RESEARCH_SOUND = 3024;
constexpr int HELP_ADVICE_LEVEL = 30;  // of the control centre
constexpr const char* UPGRADE_ICON = "#common/img_up.png";
constexpr const char* HELP_ICON = "#common/img_help.png";
constexpr const char* SPEED_ICON = "#common/img_goto.png";
constexpr const char* INFO_ICON = "#common/img_tanhao.png";
constexpr const char* CANCEL_ICON = "#common/btn_close2.png";

bool canAskForHelp(const ResearchListInfo& tech) {
    return tech.isHelped == 0 && the<RoleManager>().isInGroup();
}

void askForTip(UInt32 skillId) {
    TechTip tip{.id = skillId};
    if (auto* record = the<ResearchManager>().getTechInfo(skillId)) tip.info = *record;
    dispatchEvent(EventName::RESEARCH_SHOW_TECH_TIPS, tip);
}

void startResearch(UInt32 skillId) {
    auto& research = the<ResearchManager>();
    if (!research.reqTech(skillId)) return;
    if (the<BuildManager>().getControlCenterLv() >= HELP_ADVICE_LEVEL && research.getCurTechId() == 0 &&
        the<RoleManager>().isInGroup())
        showKey("team_1178");
    playAudio(RESEARCH_SOUND);
}

}  // namespace

TechCell::TechCell() : ListRow({.tapped = [this] { askForTip(_skillId); }}) {
    _skillItem = putIcon<SkillCell>({.showLv = false, .tap = SkillCell::Tap::Nothing, .size = 84});
    _time = put<WorkTime>(*this, {.x = 133, .y = 42});
    _progressBar = put<Countdown>(*this, {.size = 16, .x = 263, .y = 40, .width = 260});
    _cancelBtn = put<UIPushButton>(
        *this, {.name = "cancel", .size = BUTTON_SIZE_1, .x = 470, .y = 55, .click = [this] { onCancelClick(); }});
    _speedBtn = put<UIPushButton>(
        *this, {.name = "upgrade", .size = BUTTON_SIZE_1, .x = 570, .y = 55, .click = [this] { onSpeedClick(); }});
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
    _cancelBtn->setIcon(isIdle ? INFO_ICON : CANCEL_ICON);
    _time->setVisible(false);
    if (isIdle) return showIdle(technology);

    setDetail(isRunning ? "" : getLang("armory_produce_wait"));
    _cancelBtn->setVisible(true);
    _speedBtn->setVisible(true);
    setAction(canAskForHelp(tech) ? HELP_ICON : SPEED_ICON, isRunning);
}

void TechCell::showIdle(const ResearchManager::Technology& technology) {
    const auto& research = the<ResearchManager>();
    const bool isLocked = the<BuildManager>().levelOf(GameDef::BUILDING_RESEARCH) < technology.cfg->lv_kaiqi;
    auto* next = research.getTechCostCfg(_skillId, technology.info.lv + 1);
    _cancelBtn->setVisible(!isLocked);
    _speedBtn->setVisible(!isLocked && next);
    setAction(UPGRADE_ICON, technology.canUpgrade);
    if (isLocked) return setDetail(getLang("research_open", technology.cfg->lv_kaiqi), Text::MUTED.colour);
    if (!next) return setDetail(getLang("research_max"), Text::GOOD.colour);
    setDetail("");
    _time->setVisible(true);
    _time->show(research.getNeedTime(next->time, next->lv), technology.canUpgrade ? "" : "research_can_not_upgrade");
}

void TechCell::setAction(const char* icon, bool isEnabled) {
    _speedBtn->setIcon(icon);
    _speedBtn->setGray(!isEnabled);
    setGray(*_speedBtn->getIcon(), !isEnabled);
}

void TechCell::onSpeedClick() {
    auto& research = the<ResearchManager>();
    ResearchListInfo* tech = research.getTechInfo(_skillId);
    if (!tech || tech->status == RESEARCH_IDLE) return startResearch(_skillId);
    if (canAskForHelp(*tech)) {
        tech->isHelped = 1;
        the<TeamManager>().reqCorpsHelp(_skillId, TeamManager::HELP_RESEARCH);
        setAction(SPEED_ICON, true);
        return showKey("team_1179");
    }
    const Int64 price = research.speedUpPrice(*tech);
    if (price == 0) return;  // the time has run out
    showAlert({.type = "TechCell:onSpeedClick", .text = getLang("research_buy_time", price), .today = true},
              [id = _skillId] { the<ResearchManager>().reqTechSpeed(id); });
}

void TechCell::onCancelClick() {
    auto* tech = the<ResearchManager>().getTechInfo(_skillId);
    if (!tech || tech->status == RESEARCH_IDLE) return askForTip(_skillId);
    showAlert({.type = "TechCell:onCancelClick", .text = getLang("research_13"), .today = true},
              [id = _skillId] { the<ResearchManager>().reqTechCancel(id); });
}

}  // namespace ovri
