// The part of CommanderManager that deals with command, experience and energy.

#include "ovri/core/requestOnce.h"
#include "ovri/data/CommanderTables.h"
#include "ovri/manager/CommanderManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/VipManager.h"
#include "ovri/module/alert.h"
#include "ovri/module/common/manager/AlertManager.h"
#include "ovri/module/language.h"
#include "ovri/net/Proto/Player.h"

namespace ovri {
namespace {

Int64 purchasesMade() {
    return the<RoleManager>().record().nengLiangBuyCount;
}

Int64 purchasesAllowed() {
    return the<VipManager>().privilege(&VIPdengjiCfg::Gongneng_2);
}

}  // namespace

const TongShuaiCfg* CommanderManager::getCommandCfg(int level) const {
    return row<TongShuaiCfg>(level);
}

void CommanderManager::reqCaptainUpgradeReq(CommandPayment payment) {
    requestOnce<CaptainUpgradeRsp>(CaptainUpgradeReq{static_cast<Int16>(payment)}, ONE_AT_A_TIME);
}

// Row ids count purchases from 1, so the price of the next purchase is in row bought + 1: none
// bought reads row 1. A negative count is taken as 0, and past the end of the table the last row
// keeps applying: if the largest id is 10, then 12 bought gives min(13, 10) = 10.
const NengLiangCfg* CommanderManager::getBuyEnergyCfg(Int64 bought) const {
    return row<NengLiangCfg>(std::min<Int64>(std::max<Int64>(bought, 0) + 1, largest(&NengLiangCfg::id)));
}

void CommanderManager::checkBuyEnergy() {
    if (mustWaitFor<PlayerBuyEnergyReq>()) return;
    const NengLiangCfg* offer = getBuyEnergyCfg(purchasesMade());
    // Since the lookup stops at the last row, it still finds an offer after the table is used up;
    // the VIP limit is what ends the buying. With 3 allowed, the third purchase passes as 2 >= 3
    // is false, and the fourth gets the tip.
    if (!offer || purchasesMade() >= purchasesAllowed()) return showKey("commander_10043");
    // Nothing is sent until the alert runs its callback.
    showAlert({.type = "CommanderInfoView.buyEnergy",
               .text = getLang("commander_buyEnergy_tips", offer->cost, offer->add_energy),
               .today = true},
              [] { the<CommanderManager>().reqPlayerBuyEnergy(); });
}

void CommanderManager::reqPlayerBuyEnergy() {
    requestOnce<PlayerBuyEnergyRsp>(PlayerBuyEnergyReq{});
}

void CommanderManager::showRoleExpTips() const {
    the<AlertManager>().showPureTextTipsAlert({.text = getLang("commander_10064"), .width = 500});
}

void CommanderManager::showRoleEnergyTips() const {
    the<AlertManager>().showPureTextTipsAlert(
        {.text = getLang("commander_10065", purchasesMade(), purchasesAllowed()), .width = 500});
}

}  // namespace ovri
