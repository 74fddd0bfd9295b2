#include "ovri/module/treasureModule/TreasureModule.h"

#include "ovri/manager/ActivityManager.h"
#include "ovri/module/common/HelpButton.h"
#include "ovri/module/language.h"
#include "ovri/module/treasureModule/TreasurePanel.h"
#include "ovri/net/Proto/Research.h"

namespace ovri {

void TreasureModule::registerAll() {
    addEvent<MallBuyItemRsp>([](MallBuyItemRsp& reply) {
        // An open shop tells of it by itself.
        if (!isOpen("StoreMod")) showKey(reply.result == 1 ? "store_buy_suc" : "store_buy_fal");
    });
}

void TreasureModule::initUI() {
    setTitle(getLang("treasure_title"));
    for (int board = 0; const char* label : {"treasure_tab1", "treasure_tab2"}) {
        addTab(getLang(label), [this, board = ++board] { return makePage<TreasurePanel>(board); });
    }
    put<HelpButton>(_root, {.help = "tanbaotips", .boxWidth = 600, .x = 592, .fromTop = 108, .z = 100});
}

void TreasureModule::onSelectedTabFun(int index) {
    the<ActivityManager>().saveLoadDataIndex(index);
}

SCREEN(TreasureModule)

}  // namespace ovri
