/*
 * Guides the player through the sign-up for the legion war by letting the state kept in
 * TeamBattleManager choose the tab. Loading opens no tab itself: it sends a request, and the
 * answer goes through followState to the sign-up or the line-up. Selecting a tab then runs
 * onSelectedTabFun, which refuses the line-up to a legion that is not signed up and requests the
 * data of the other two tabs.
 */
#include "ovri/module/chapterModule/TeamSignUpModule.h"

#include "ovri/core/request.h"
#include "ovri/data/GameDef.h"
#include "ovri/manager/TeamBattleManager.h"
#include "ovri/module/armyModule/page/ArmySettingPage.h"
#include "ovri/module/chapterModule/panel/TeamSignUpPanel1.h"
#include "ovri/module/chapterModule/panel/TeamSignUpPanel2.h"
#include "ovri/module/language.h"
#include "ovri/net/Proto/Activity.h"

namespace ovri {
namespace {

Int16 signUpState() {
    return the<TeamBattleManager>().getSignUpCropsInfo().state;
}

}  // namespace

void TeamSignUpModule::initUI() {
    setTitle("军团报名");
    addTab("团战报名", [this] { return makePage<TeamSignUpPanel1>(); });
    addTab("军团成员", [this] { return makePage<TeamSignUpPanel2>(); });
    addTab("部队部署", [this] {
        return makePage<ArmySettingPage>(ArmyPage::Defence, ArmyData{.enemyType = EnemyType::LegionWar});
    });
}

void TeamSignUpModule::registerAll() {
    addEvent<CorpsWarSignUpInfoRsp>([this] {
        // Index 0 means that no tab is open yet. The sign-up tab sends the same request when
        // selected, so without this check its answers would steer the tabs again.
        if (selectedIndex() == 0) followState();
    });
    addEvent<CorpsWarStateNotify>([this] { followState(); });
    addEvent<ActStateNotify>([this](const ActStateNotify& push) {
        if (push.info.id == GameDef::ACTIVITY_TEAMWAR_ID) followState();
    });
    addEvent<CropsWarSignUpRsp>([this] {
        showKey("team_signUp");
        openTab(DEPLOYMENT);
    });
    addEvent<CorpsWarSettingRsp>([] { showKey("team_setArm"); });
    addEvent<CorpsWarSignUpCancelRsp>([] { showKey("teamBattle_1064"); });
}

void TeamSignUpModule::doLoad(const LoadData& /*data*/) {
    request(CorpsWarSignUpInfoReq{});  // whose answer opens the tab that matters now
}

void TeamSignUpModule::onSelectedTabFun(int index) {
    if (index == DEPLOYMENT && signUpState() == LegionSignUp::NOT_SIGNED_UP) {
        openTab(_lastTab);
        return showKey("teamBattle_1087");
    }
    _lastTab = index;
    // Stays true once set, also when the player came here by himself, so that followState does not
    // pull him back to the line-up later.
    _hasDeployed |= index == DEPLOYMENT;
    if (index == SIGN_UP) request(CorpsWarSignUpInfoReq{});
    if (index == MEMBERS) request(CorpsMemberSignUpInfoReq{});
}

/// The time to deploy leads to the line-up, once. Any other news concerns the sign-up.
void TeamSignUpModule::followState() {
    if (signUpState() == LegionSignUp::DEPLOYING) {
        if (!_hasDeployed) openTab(DEPLOYMENT);
    } else if (selectedIndex() != SIGN_UP) {
        openTab(SIGN_UP);
    }
}

SCREEN(TeamSignUpModule)

}  // namespace ovri
