/*
 * Ties the three pages of the research window to the game's events. Changes to technologies,
 * agents, the player, buildings or the bag end in refresh, which redraws the shown page and then
 * the title and the marks on the tabs. Collecting from an agent takes a longer path:
 * ResearchReceiveRsp opens the offer, the player's answer is sent from there, and
 * ResearchRewardRsp brings the result to rspChangeReward.
 */
#include "ovri/event/EventName.h"
#include "ovri/manager/BuildManager.h"
#include "ovri/module/ModuleCfg.h"
#include "ovri/module/alert.h"
#include "ovri/module/language.h"
#include "ovri/module/researchModule/LabPanel.h"
#include "ovri/module/researchModule/RewardPanel.h"
#include "ovri/module/researchModule/ScientistPanel.h"
#include "ovri/module/researchModule/TechPanel.h"
#include "ovri/module/researchModule/TechSkillTipPanel.h"
#include "ovri/net/Proto/Bag.h"
#include "ovri/net/Proto/Build.h"
#include "ovri/net/Proto/CorpsLife.h"
#include "ovri/net/Proto/Player.h"

namespace ovri {
namespace {

// The numbers start at 1 and must follow the order of the addTab calls in initUI, because page,
// setUnread and selectedIndex are used with them.
enum Tab { TECHNOLOGIES = 1, LABORATORY, SCIENTISTS };

/// What a task that asks for a technology opens the window with, besides the tab.
struct TechnologyData {
    int page = 0;  // its place in the table
    FIELDS(page)
};

// Result 1 ends the exchange with a message. Any other result asks the player whether to keep the
// offer or give it up, and sends that as a further request with 0 in place of the reward's id.
void rspChangeReward(const ResearchRewardRsp& reply) {
    if (reply.result == 1) return showKey("common_10009");
    showAlert({.type = "ResearchModule:rspChangeReward",
               .text = getLang("research_14"),
               .yesLabel = getLang("research_15"),
               .noLabel = getLang("research_16"),
               .noKey = NoKey::Acts},
              [id = reply.id](AlertAnswer answer) {
                  the<ResearchManager>().reqExchangeReward(id, 0,
                                                           answer.yes() ? OfferAnswer::Keep : OfferAnswer::GiveUp);
              });
}

}  // namespace

/// The window of the research institute: technologies, laboratory and scientists.
class ResearchModule : public TabWindow {
    void initUI() override {
        addTab(getLang("research_tech"), [this] { return makePage<TechPanel>(); });
        addTab(getLang("research_lab"), [this] { return makePage<LabPanel>(); });
        addTab(getLang("research_scientist"), [this] { return makePage<ScientistPanel>(); });
    }

    void registerAll() override {
        addEvent({EventName::RESEARCH_TECH_LIST_CHANGE, EventName::RESEARCH_AGENT_LIST_CHANGE}, [this] { refresh(); });
        addEvent(EventName::RESEARCH_SHOW_TECH_TIPS, [this](const TechTip& tip) {
            // One tip is open at a time: a request that comes while it is still there is dropped.
            // A technology without info is shown at level 0.
            if (!_tip || _tip->isDisposed()) _tip = showTechTip(tip.id, tip.info ? tip.info->lv : 0);
        });
        addEvent<PlayerAttrNotify>([this] { refresh(); });
        addEvent<BuildUpgrateNotify>([this] { refresh(); });
        addEvent<BagChangeNotify>([this] { refresh(); });
        addEvent<CorpsHelpNotify>([this] { refresh(); });
        addEvent<TimeTriggerNotify>([this] { refresh(); });
        addEvent<ResearchAgentRsp>([this] { refresh(); });
        addEvent<ResearchRewardRsp>([](ResearchRewardRsp& reply) { rspChangeReward(reply); });
        addEvent<ActiveScientistRsp>([this] {
            showKey("research_12");
            refresh();
        });
        addEvent<ResearchReceiveRsp>([this](ResearchReceiveRsp& reply) {
            // The laboratory page may not be there, and then the balls are left out. The offer is
            // shown in either case.
            if (auto* laboratory = static_cast<LabPanel*>(page(LABORATORY))) laboratory->showBalls(reply.id);
            showOffer(reply.id, reply.rewardId);
        });
    }

    void doLoad(const LoadData& data) override {
        // The tab has to be opened before anything else, as the lines below ask which one is
        // selected and use its page.
        openTab(data);
        const auto* wanted = data.as<TechnologyData>();
        // The cast holds only for the technologies page, so the page number is used just when that
        // tab is the open one.
        if (wanted && selectedIndex() == TECHNOLOGIES)
            static_cast<TechPanel*>(page(TECHNOLOGIES))->turnTo(wanted->page);
        showInstitute();
    }

    void onSelectedTabFun(int index) override {
        // Each time this tab is selected the page turns to the first scientist who is not active
        // yet.
        if (index == SCIENTISTS) static_cast<ScientistPanel*>(page(SCIENTISTS))->turnToFirstInactive();
    }

    void refresh() {
        // Only the selected page is redrawn, and none if it isn't there; the title and the marks
        // are brought up to date regardless.
        if (TabPage* shown = page(selectedIndex())) shown->refresh();
        showInstitute();
    }

    void showInstitute() {
        auto* institute = row<JianZhuCfg>(GameDef::BUILDING_RESEARCH);
        // A building named "Lab" at level 5 gives "LabLv.5". Without its row in the table the
        // title stays as it was.
        if (institute) setTitle(join(institute->name, "Lv.", the<BuildManager>().levelOf(institute->id)));
        setUnread(LABORATORY, the<ResearchManager>().getAgentCount());
        setUnread(SCIENTISTS, readyScientists());
    }

    Ref<Node> _tip;
};

SCREEN(ResearchModule)

}  // namespace ovri
