/*
 * Opens a popup with the rewards of the player's military rank and a button to claim them. Loading
 * builds the popup from the rank's table row and takes the claim's state from what the main
 * manager already holds. A press sends the claim; the reply to it closes the popup, while fresh
 * reminder news redraws the button.
 */
#include "ovri/module/collectRewardModule/GradeRewardModule.h"

#include "ovri/data/GameDef.h"
#include "ovri/manager/MainManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/common/ClaimButton.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/common/view/NamedRewards.h"
#include "ovri/net/Proto/Misc.h"

namespace ovri {

void GradeRewardModule::registerAll() {
    addEvent<RewardReminderDrawRsp>([this] { close(); });
    addEvent<RewardReminderInfoRsp>([this] { showState(); });  // midnight brings the next one
}

void GradeRewardModule::doLoad(const LoadData&) {
    const auto& role = the<RoleManager>();
    const JunXianCfg* rank = role.getJunXianCfg(role.record().junXian);
    Column& column = popup({.title = getLang("commander_10042"), .width = 584}).column();
    const auto plate = put<Section>(column, {.gap = 16, .width = column.width()});
    // The rank's row may be missing: the text then says none and the reward list below is empty.
    put<Text>(plate, {.text = getLang("commander_10017", rank ? rank->name : getLang("common_none")),
                      .style = Text::GOLD,
                      .size = 22,
                      .align = Align::Centre});
    put<NamedRewards>(plate,
                      {.rewards = rank ? rank->jiangli : IdAmounts(), .pitch = 180, .width = plate->innerWidth()});
    _claim = put<ClaimButton>(column, {.size = BUTTON_SIZE_4, .waits = true, .click = [] {
                                           the<MainManager>().reqRewardReminderDrawReq(GameDef::MOD_REWARDS_GRADE_ID);
                                       }});
    // Must follow the creation of the button, whose status it sets.
    showState();
}

void GradeRewardModule::showState() {
    const KeyInt32* reminder = the<MainManager>().getInfoObj(GameDef::MOD_REWARDS_GRADE_ID);
    // Value 0 means still to be claimed. Any other value, or no entry at all, shows as claimed, so
    // the button is not offered without word from the server.
    _claim->setStatus(reminder && reminder->value == 0 ? ClaimStatus::READY : ClaimStatus::CLAIMED);
}

SCREEN(GradeRewardModule)

}  // namespace ovri
