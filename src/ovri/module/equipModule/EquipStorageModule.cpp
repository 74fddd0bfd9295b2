/*
 * Sets up three tabs over one kind of panel and refreshes them when the stored items or the
 * capacity change.
 */
#include "ovri/module/equipModule/EquipStorageModule.h"

#include "ovri/event/EventName.h"
#include "ovri/module/equipModule/EquipStoragePanel.h"

namespace ovri {

void EquipStorageModule::registerAll() {
    refreshOn({EventName::EQUIP_BAG_UPDATE});
    addEvent<BagAddEquipCapRsp>([this](BagAddEquipCapRsp& reply) {
        if (reply.result == 1) showKey("equip_expand_success");
        // Runs whatever the result was; page can give null.
        if (TabPage* shown = page(selectedIndex())) shown->refresh();
    });
}

void EquipStorageModule::initUI() {
    setTitle(getLang("equip_storage"));
    for (int tab = 0; const char* label : {"equip_title", "equip_chip", "equip_material"}) {
        // Tabs are numbered 1, 2, 3, and the panel compares that number with the item types of
        // DaoJbiaoCfg, so the order of labels matters.
        addTab(getLang(label), [this, tab = ++tab] { return makePage<EquipStoragePanel>(tab); });
    }
}

SCREEN(EquipStorageModule)

}  // namespace ovri
