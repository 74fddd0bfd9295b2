/*
 * Guards actions that cost gold; owning exactly the price is enough. Neither function takes any
 * gold itself.
 */
#include "ovri/module/storeModule/gold.h"

#include "ovri/manager/RoleManager.h"
#include "ovri/module/alert.h"
#include "ovri/module/screens.h"

namespace ovri {

bool affordGold(Int64 price) {
    if (the<RoleManager>().getJinBi() >= price) return true;
    open("NoGoldMod");
    return false;
}

void useGoldDoST(Int64 needGold, const Callback& action) {
    if (the<RoleManager>().getJinBi() >= needGold) {
        // An empty action, the default, is allowed: with enough gold nothing happens, and without
        // it the alert still appears.
        if (action) action();
        return;
    }
    showAlert({.type = "OvriUtil:useGoldDoST",
               .text = "您当前的元宝不足，可以通过充值获得",
               .mode = AlertMode::OK,
               .yesLabel = "立刻充值",
               .height = 240,
               .btnConY = -60},
              [] { open("VipRechargeMod"); });
}

}  // namespace ovri
