/*
 * Holds one copy of a part in _part and hands it to the three tab pages, which show it and send
 * the requests. Replies come back here: a handler tells the result, then calls readBack, which
 * copies the bag's record into _part and refreshes the selected page. The window closes when it is
 * opened with other data or when the part can no longer be found.
 */
#include "ovri/module/equipModule/EquipStrengthModule.h"

#include "ovri/manager/BagManager.h"
#include "ovri/module/equipModule/EquipAdvancePanel.h"
#include "ovri/module/equipModule/EquipDiyPanel.h"
#include "ovri/module/equipModule/EquipStrengthData.h"
#include "ovri/module/equipModule/EquipStrengthPanel.h"
#include "ovri/module/screens.h"
#include "ovri/net/Proto/Equip.h"
#include "ovri/net/Proto/Player.h"

namespace ovri {

void EquipStrengthModule::registerAll() {
    refreshOn<PlayerAttrNotify, BagChangeNotify>();  // what the player lacks may be bought meanwhile
    addEvent<EquipStrengthRsp>([this](EquipStrengthRsp& reply) {
        showKey(reply.result == 0 ? "equip_strength_fail" : "equip_strength_success");
        readBack(reply.pos);
    });
    // The results of these two have no fixed meaning, so the part itself tells how it went.
    addEvent<EquipDiyRsp>([this](EquipDiyRsp& reply) {
        const ItemData* now = shownPartAt(reply.pos);
        // The old diy is still in _part here, so this comparison must stay ahead of readBack,
        // which overwrites it.
        if (now && now->diy > _part.diy) showKey("equip_diy_success");
        readBack(reply.pos);
    });
    addEvent<EquipAdvanceRsp>([this](EquipAdvanceRsp& reply) {
        const ItemData* now = shownPartAt(reply.pos);
        // An advance turns the part into another item, so a changed itemId is the sign of success.
        if (now && now->itemId != _part.itemId) showKey("equip_advance_success");
        readBack(reply.pos);
    });
}

void EquipStrengthModule::initUI() {
    setTitle(getLang("equip_strength_title"));
    addTab(getLang("equip_strength"), [this] { return makePage<EquipStrengthPanel>(_part); });
    addTab(getLang("equip_diy"), [this] { return makePage<EquipDiyPanel>(_part); });
    addTab(getLang("equip_advance"), [this] { return makePage<EquipAdvancePanel>(_part); });
}

void EquipStrengthModule::doLoad(const LoadData& data) {
    const auto* wanted = data.as<EquipStrengthData>();
    if (!wanted) return close();
    // Set before openTab, so that a page opened by it reads the new part.
    _part = wanted->itemData;
    openTab(wanted->index == EquipStrengthData::LAST ? selectedIndex() : wanted->index);
}

const ItemData* EquipStrengthModule::shownPartAt(UInt16 pos) const {
    return pos == _part.pos ? the<BagManager>().getEquipDataByPos(pos) : nullptr;
}

void EquipStrengthModule::readBack(UInt16 pos) {
    const auto& bag = the<BagManager>();
    // The shown part's own position comes first, so that a late reply for another part can't
    // replace it while it is still there.
    const ItemData* part = bag.getEquipDataByPos(_part.pos);
    if (!part) part = bag.getEquipDataByPos(pos);
    if (!part) return close();
    _part = *part;
    if (TabPage* shown = page(selectedIndex())) shown->refresh();
}

SCREEN(EquipStrengthModule)

}  // namespace ovri
