/*
 * Builds the bag's tabs and hands each change of the bag to the page in view, which reloads its
 * list.
 */
#include "ovri/module/bagModule/BagModule.h"

#include "ovri/module/bagModule/BagPanel.h"
#include "ovri/module/common/OpenEffectModule.h"

namespace ovri {

BagModule::BagModule() {
    openCurtain();
}

void BagModule::registerAll() {
    addEvent<BagChangeNotify>([this] {
        if (auto* shown = getBagPanel()) shown->followBag();
    });
    addEvent<BagUseItemRsp>([](BagUseItemRsp& reply) {
        if (reply.result == 1) showKey("bag_used_success");
    });
}

void BagModule::initUI() {
    setTitle(getLang("bag_bagTitle"));
    for (int tab = 0; const char* label : {"bag_tab_all", "bag_tab_resources", "bag_tab_gain", "bag_tab_other"}) {
        // The capture counts up before it copies, so the four labels get the tabs 1 to 4.
        addTab(getLang(label), [this, tab = ++tab] { return makePage<BagPanel>(tab); });
    }
}

BagPanel* BagModule::getBagPanel() const {
    // The cast holds because initUI() gives each tab a BagPanel; a page of another type would
    // break it.
    return static_cast<BagPanel*>(page(selectedIndex()));
}

SCREEN(BagModule)

}  // namespace ovri
