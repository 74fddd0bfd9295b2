/*
 * Sets up the shop's tabs and reports the outcome of each purchase, where a result of 1 means
 * success and others failure.
 */
#include "ovri/module/storeModule/StoreModule.h"

#include "ovri/module/common/OpenEffectModule.h"
#include "ovri/module/storeModule/StorePanel.h"
#include "ovri/net/Proto/Research.h"

namespace ovri {

StoreModule::StoreModule() {
    openCurtain();
}

void StoreModule::registerAll() {
    addEvent<MallBuyItemRsp>(
        [](MallBuyItemRsp& reply) { showKey(reply.result == 1 ? "store_buy_suc" : "store_buy_fal"); });
}

void StoreModule::initUI() {
    setTitle(getLang("store_title"));
    for (int tab = 0; const char* label : {"store_res", "store_gain", "store_grow", "store_special"}) {
        // The number is raised before it is captured, so "store_res" becomes tab 1 and
        // "store_special" tab 4.
        addTab(getLang(label), [this, tab = ++tab] { return makePage<StorePanel>(tab); });
    }
}

SCREEN(StoreModule)

}  // namespace ovri
