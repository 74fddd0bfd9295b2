/*
 * Shows one agent and handles taps on its row. show reads the agent's record from ResearchManager
 * and picks one of three looks: idle with price and working time, away with a countdown, or back
 * with something to collect. onBtnClick reads the record again instead of relying on what was
 * drawn, and then sends the request that fits.
 */
#include "ovri/module/researchModule/LabCell.h"

#include "ovri/data/GameDef.h"
#include "ovri/manager/BagManager.h"
#include "ovri/manager/ResearchManager.h"
#include "ovri/module/alert.h"
#include "ovri/module/language.h"

namespace ovri {

LabCell::LabCell()
    : ListRow({.button = blueKey("agent", getLang("research_moving"), [this] { onBtnClick(); }),
               .tapped = [this] { onBtnClick(); }}),
      _progressBar(put<Countdown>(*this, {.first = -1, .size = 16, .x = 293, .y = 22, .width = 320})),
      _time(put<WorkTime>(*this, {.style = Text::MUTED, .x = 133, .y = 24})) {}

void LabCell::show(const TeGongCfg& agent) {
    _cfg = agent;
    const auto& research = the<ResearchManager>();
    auto* record = research.getAngentInfo(agent.id);
    // An agent without a record counts as idle.
    const bool isIdle = !record || record->status == RESEARCH_IDLE;
    const bool isAway = record && record->status == RESEARCH_RUNNING;
    setIcon(join("image/research/agent_", agent.id, ".png"));
    setTitle(agent.name + getLang("research_agent_name", agent.kejidian));
    _time->setVisible(isIdle);
    _progressBar->setVisible(isAway);
    // The same cell is shown again with new states, so a countdown from an earlier one has to be
    // stopped.
    isAway ? _progressBar->start(timeLeftOf(*record), record->totalTime) : _progressBar->stop();
    if (isIdle) {
        // A gem price other than 0 decides the currency; otherwise the price is in gold. With 0
        // gems and 500 gold the row shows 500 gold.
        const bool inGems = agent.cost_jingkuang != 0;
        const Int64 price = inGems ? agent.cost_jingkuang : agent.cost_jinbi;
        const bool tooMuch = the<BagManager>().owned(inGems ? GameDef::ITEM_GEM : GameDef::ITEM_GOLD) < price;
        setDetail(getLang("research_agent_des1", price, getLang(inGems ? "common_gem" : "common_gold")),
                  (tooMuch ? Text::BAD : Text::BODY).colour);
        _time->show(agent.time);
        setButton(BUTTON_BLUE, getLang("research_send"));
    } else if (isAway) {
        setDetail(getLang("research_agent_des4", agent.kejidian));
        setButton(BUTTON_BLUE, getLang("research_moving"));
    } else {
        setDetail(join(getLang("research_agent_des2", agent.kejidian), "\n", agent.miaoshu));
        setButton(BUTTON_YELLOW, getLang("research_collect"));
    }
    // An idle agent has its button only while no agent is current. One that is away or back keeps
    // it.
    button().setVisible(!isIdle || research.getCurAngentId() == 0);
    button().setGray(isAway || (isIdle && research.getAgentRemainNum() <= 0));
}

void LabCell::onBtnClick() {
    auto& research = the<ResearchManager>();
    const auto id = static_cast<UInt16>(_cfg.id);
    // An agent that is back is collected, and a tap on one that is away ends here without a
    // request.
    if (auto* record = research.getAngentInfo(id); record && record->status != RESEARCH_IDLE) {
        if (record->status != RESEARCH_RUNNING) research.reqReceiveAgent(id);
        return;
    }
    // This test comes before the one for a current agent, so the message appears even while
    // another agent is current.
    if (research.getAgentRemainNum() <= 0) return showKey("research_agnet_remain_none");
    if (research.getCurAngentId() != 0) return;
    if (_cfg.cost_jinbi <= 0) return research.reqAgent(id);
    // Only a price in gold is confirmed first. The callback holds the id and not the cell, so it
    // doesn't depend on the cell still being there.
    showAlert({.type = "LabCell:onBtnClick",
               .text = getLang("research_agent_alert", _cfg.cost_jinbi, _cfg.name),
               .today = true},
              [id] { the<ResearchManager>().reqAgent(id); });
}

}  // namespace ovri
