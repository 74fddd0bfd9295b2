/*
 * Keeps the player's bags as maps from position to stack and derives sorted tabs, totals and names
 * from them. The server's full list and its later changes are written to the maps first, and then
 * the tabs are rebuilt as copies. A change rebuilds the base tabs whole, but only those equipment
 * tabs that gained or lost a stack. The equipment manager and the screens are told after that, so
 * they read finished tabs. Sending a request changes no stack here.
 */
#include "ovri/manager/BagManager.h"

#include <set>

#include "engine/format.h"
#include "ovri/core/requestOnce.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/EquipManager.h"
#include "ovri/manager/Resources.h"
#include "ovri/module/screens.h"
#include "ovri/net/Proto/Hunter.h"
#include "ovri/util/Colours.h"
#include "ovri/util/findBy.h"
#include "ovri/util/sortBy.h"

namespace ovri {
namespace {

// Writes by position: a stack replaces what the map held at its place, and places that the list
// does not name stay as they are.
void store(Stacks& bag, std::span<const ItemData> stacks) {
    for (const ItemData& stack : stacks) bag[stack.pos] = stack;
}

// A change holds the new state of a place, not a difference: with 5 pieces at position 7, a change
// with count 3 leaves 3, and one with count 0 frees the place.
void applyChanges(Stacks& bag, std::span<const ItemData> changes) {
    for (const ItemData& stack : changes) {
        if (stack.count == 0) {
            bag.erase(stack.pos);
        } else {
            bag[stack.pos] = stack;
        }
    }
}

// An item may lie in several stacks, so all are added up: 99 at one place and 20 at another give
// 119. An item that is not there gives 0.
Int64 amountIn(const Stacks& bag, Int64 itemId) {
    Int64 sum = 0;
    for (const auto& [pos, stack] : bag) {
        if (stack.itemId == itemId) sum += stack.count;
    }
    return sum;
}

/// Tabs are counted from 1.
const std::vector<ItemData>& tabOf(std::span<const std::vector<ItemData>> tabs, int tab) {
    // Static because a reference to it is returned.
    static const std::vector<ItemData> NONE;
    return tab >= 1 && tab <= std::ssize(tabs) ? tabs[tab - 1] : NONE;
}

/// A stack with its row, so that a sort looks nothing up.
struct Listed {
    // Null when the item has no row.
    const DaoJbiaoCfg* item;
    // Points into the bag's map, so such a list must not outlive a change to the bag.
    const ItemData* stack;
};

std::vector<Listed> withRows(const Stacks& bag) {
    std::vector<Listed> listed;
    listed.reserve(bag.size());
    for (const auto& [pos, stack] : bag) listed.push_back({row<DaoJbiaoCfg>(stack.itemId), &stack});
    return listed;
}

}  // namespace

void BagManager::registerAll() {
    addEvent<BagInfoRsp>([this](BagInfoRsp& reply) { onBags(reply); });
    addEvent<BagChangeNotify>([this](BagChangeNotify& push) { onChange(push); });
    // Any answer closes the dialog, whatever its result. The stacks are not touched here.
    addEvent<BagUseItemRsp>([] { close("ChooseItemMod"); });
}

void BagManager::reqGetBagInfo() {
    request(BagInfoReq{});
}

// The stack is named by its place and not by its item, so `pos` must be up to date;
// toRequestUseItems() looks the stack up again just before.
void BagManager::reqUsingItems(Int16 bagType, UInt16 pos, UInt32 count, UInt16 index) {
    requestOnce<BagUseItemRsp>(BagUseItemReq{.bagType = bagType, .pos = pos, .count = count, .index = index});
}

void BagManager::reqBagUseSmallHornReq(UInt32 itemId, const String& content) {
    requestOnce<BagUseSmallHornRsp>(BagUseSmallHornReq{.id = itemId, .content = content});
}

void BagManager::reqBagUseRedpacketReq(UInt32 itemId, std::vector<Int64> receivers) {
    requestOnce<BagUseRedpacketRsp>(BagUseRedpacketReq{.itemId = itemId, .idList = std::move(receivers)});
}

void BagManager::reqHunterPanelReq() {
    requestOnce<HunterPanelRsp>(HunterPanelReq{});
}

void BagManager::onBags(const BagInfoRsp& reply) {
    store(_state.base, reply.baseBagList);
    store(_state.equipment, reply.equipBagList);
    store(_state.parts, reply.partBagList);
    the<EquipManager>().setMaxCapacity(reply.equipCap);
    sortBaseTabs();
    for (int tab = DaoJbiaoCfg::PARTS; tab <= DaoJbiaoCfg::MATERIALS; ++tab) sortEquipmentTab(tab);
    // Comes last, when the capacity, the maps and the tabs are all new.
    the<EquipManager>().checkBetterEquip();
}

void BagManager::onChange(const BagChangeNotify& push) {
    applyChanges(_state.base, push.baseBagList);
    applyChanges(_state.parts, push.partBagList);
    sortBaseTabs();
    // changeEquipment() announces an update each time it runs, so it is skipped when no equipment
    // has changed.
    if (!push.equipBagList.empty()) changeEquipment(push.equipBagList);
}

// Sorts the tabs of the old and the new stack at each changed place. If a stack of type 2 takes a
// place from one of type 1, both tabs are sorted; otherwise the old one would still be listed in
// tab 1.
void BagManager::changeEquipment(std::span<const ItemData> changes) {
    std::set<int> touched;
    for (const ItemData& change : changes) {
        // What held the place before may be of another kind.
        for (const ItemData* stack : {&change, getEquipDataByPos(change.pos)}) {
            if (auto* item = stack ? getItemConfig(stack->itemId) : nullptr) touched.insert(item->type);
        }
    }
    // Must follow the loop above, which still needs the old stacks.
    applyChanges(_state.equipment, changes);
    for (const int tab : touched) sortEquipmentTab(tab);
    if (touched.contains(DaoJbiaoCfg::PARTS)) {
        the<EquipManager>().checkBetterEquip();
        dispatchEvent(EventName::EQUIP_REFREH_EQUIPED);
    }
    dispatchEvent(EventName::EQUIP_BAG_UPDATE);
}

void BagManager::sortBaseTabs() {
    std::vector<Listed> listed = withRows(_state.base);
    sortBy(listed, [](const Listed& entry) {
        const auto* item = entry.item;
        // False sorts before true, so the items with a row come first.
        return std::tuple(!item, item ? item->use : DaoJbiaoCfg::Use::Never, item ? item->type : 0,
                          entry.stack->itemId);
    });
    // Starts from nothing, which also drops what insertBagAllItemds() has added.
    _state.baseTabs = {};
    _state.usableStacks = 0;
    for (const auto [item, stack] : listed) {
        _state.baseTabs.front().push_back(*stack);
        if (!item) continue;
        if (item->type >= DaoJbiaoCfg::RESOURCES && item->type <= DaoJbiaoCfg::OTHERS) {
            // The type serves as the index because index 0 holds the full list: type 1 goes to
            // index 1, which getBaseBagItemsBySort() counts as tab 2.
            _state.baseTabs[item->type].push_back(*stack);
        }
        if (item->use == DaoJbiaoCfg::Use::InPlace) ++_state.usableStacks;
    }
}

void BagManager::sortEquipmentTab(int tab) {
    // Changed equipment may be of a type that has no tab.
    if (tab < DaoJbiaoCfg::PARTS || tab > DaoJbiaoCfg::MATERIALS) return;
    std::vector<Listed> listed = withRows(_state.equipment);
    // Stacks without a row must go before the sort, which reads the row unchecked.
    std::erase_if(listed, [tab](const Listed& entry) { return !entry.item || entry.item->type != tab; });
    // The negative colour puts the highest first: 5 comes before 3, as -5 is less than -3.
    sortBy(listed, [](const Listed& entry) { return std::pair(-entry.item->color, entry.item->id); });
    std::vector<ItemData>& stacks = _state.equipmentTabs[tab - 1];
    stacks.clear();
    for (const Listed& entry : listed) stacks.push_back(*entry.stack);
}

String BagManager::getItemName(Int64 itemId, Name form) const {
    auto* item = getItemConfig(itemId);
    if (!item) return {};
    const String title = item->postfix.empty() ? item->name : join(item->name, "[", item->postfix, "]");
    return form == Name::Coloured ? getQualityRGB(item->color) + title : title;
}

String BagManager::getItemIconPath(Int64 itemId) const {
    auto* item = getItemConfig(itemId);
    if (!item) return {};
    if (item->bag_type == DaoJbiaoCfg::Bag::Weapon) return join("icon/wuqi/", item->icon, ".png");
    return itemIconFile(item->icon);
}

bool BagManager::isBaseResource(Int64 itemId) const {
    return itemId != GameDef::ITEM_GOLD && findResource(itemId);
}

// Gold is no base resource, so for gold this counts stacks of the base bag, while owned() gives
// the role's gold.
Int64 BagManager::getBaseItemAmount(Int64 itemId) const {
    return isBaseResource(itemId) ? findResource(itemId)->owned() : amountIn(_state.base, itemId);
}

Int64 BagManager::getEquipAmount(Int64 itemId) const {
    return amountIn(_state.equipment, itemId);
}

Int64 BagManager::owned(Int64 itemId) const {
    // Asked first, because resources are counted by the role and not in stacks.
    if (auto* resource = findResource(itemId)) return resource->owned();
    auto* item = getItemConfig(itemId);
    if (!item) return 0;
    return item->bag_type == DaoJbiaoCfg::Bag::Base ? getBaseItemAmount(itemId) : getEquipAmount(itemId);
}

// The pointer leads into the full tab, which the next sort rebuilds, so it must not be kept.
const ItemData* BagManager::getItemData(Int64 itemId) const {
    return findBy(getBaseBagItemsBySort(ALL), &ItemData::itemId, itemId);
}

// Place and item must both match; the count may differ from that of the copy passed in.
const ItemData* BagManager::current(const ItemData& stack) const {
    auto* held = findIn(_state.base, stack.pos);
    return held && held->itemId == stack.itemId ? held : nullptr;
}

const ItemData* BagManager::getEquipDataByPos(UInt16 pos) const {
    return findIn(_state.equipment, pos);
}

const std::vector<ItemData>& BagManager::getBaseBagItemsBySort(int tab) const {
    return tabOf(_state.baseTabs, tab);
}

const std::vector<ItemData>& BagManager::getEquipBagData(int tab) const {
    return tabOf(_state.equipmentTabs, tab);
}

// Adds to the end of the full tab alone. The maps, and with them the amounts and current(), know
// nothing of these stacks, and the next sort of the base tabs removes them.
void BagManager::insertBagAllItemds(std::span<const ItemData> stacks) {
    std::vector<ItemData>& all = _state.baseTabs.front();
    all.insert(all.end(), stacks.begin(), stacks.end());
}

MANAGER(BagManager)

}  // namespace ovri
