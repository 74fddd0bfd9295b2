#include "ovri/manager/BagManager.h"

#include "engine/format.h"
#include "ovri/core/request.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/EquipManager.h"
#include "ovri/manager/Resources.h"
#include "ovri/util/Colours.h"

namespace ovri {
namespace {

void store(Stacks& bag, std::span<const ItemData> stacks) {
    for (const ItemData& stack : stacks) bag[stack.pos] = stack;
}

void applyChanges(Stacks& bag, std::span<const ItemData> changes) {
    for (const ItemData& stack : changes) {
        if (stack.count == 0) {
            bag.erase(stack.pos);
        } else {
            bag[stack.pos] = stack;
        }
    }
}

Int64 amountIn(const Stacks& bag, Int64 itemId) {
    Int64 sum = 0;
    for (const auto& [pos, stack] : bag) {
        if (stack.itemId == itemId) sum += stack.count;
    }
    return sum;
}

bool holdsWeaponPart(const ItemData& stack) {
    auto* item = row<DaoJbiaoCfg>(stack.itemId);
    return item && item->isWeaponPart();
}

}  // namespace

void BagManager::registerAll() {
    addEvent<BagInfoRsp>([this](BagInfoRsp& reply) {
        store(_state.base, reply.baseBagList);
        store(_state.equipment, reply.equipBagList);
        the<EquipManager>().checkBetterEquip();
    });
    addEvent<BagChangeNotify>([this](BagChangeNotify& push) { onChange(push); });
}

void BagManager::reqGetBagInfo() {
    request(BagInfoReq{});
}

void BagManager::onChange(const BagChangeNotify& push) {
    applyChanges(_state.base, push.baseBagList);
    applyChanges(_state.equipment, push.equipBagList);
    if (std::ranges::any_of(push.equipBagList, holdsWeaponPart)) {
        the<EquipManager>().checkBetterEquip();
        dispatchEvent(EventName::EQUIP_REFREH_EQUIPED);
    }
    if (!push.equipBagList.empty()) dispatchEvent(EventName::EQUIP_BAG_UPDATE);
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

Int64 BagManager::getBaseItemAmount(Int64 itemId) const {
    return isBaseResource(itemId) ? findResource(itemId)->owned() : amountIn(_state.base, itemId);
}

Int64 BagManager::getEquipAmount(Int64 itemId) const {
    return amountIn(_state.equipment, itemId);
}

Int64 BagManager::owned(Int64 itemId) const {
    if (auto* resource = findResource(itemId)) return resource->owned();
    auto* item = getItemConfig(itemId);
    if (!item) return 0;
    return item->bag_type == DaoJbiaoCfg::Bag::Base ? getBaseItemAmount(itemId) : getEquipAmount(itemId);
}

int BagManager::getBaseBagStackNum() const {
    return static_cast<int>(std::ranges::count_if(_state.base, [this](const auto& entry) {
        auto* item = getItemConfig(entry.second.itemId);
        return item && item->use == DaoJbiaoCfg::Use::InPlace;
    }));
}

MANAGER(BagManager)

}  // namespace ovri
