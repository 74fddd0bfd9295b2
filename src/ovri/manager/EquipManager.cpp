/*
 * Sends the requests for weapon parts, and works out from the equipment bag what parts add, what
 * they would yield and which are the best. The parts are read afresh from BagManager at each call;
 * the state here is just the capacity of the bag. Values flow from partValues() into texts or
 * sums. The hints about better parts all rest on bestParts(), which ranks by isBetter() and so
 * decides both the counts and the part that is offered.
 */
#include "ovri/manager/EquipManager.h"

#include "ovri/core/requestOnce.h"
#include "ovri/data/Rate.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/BagManager.h"
#include "ovri/module/language.h"
#include "ovri/net/Proto/Equip.h"
#include "ovri/util/findBy.h"

namespace ovri {
namespace {

// Decomposing follows the part's modification and level. Composing divides whole numbers: 7
// fragments at 3 a part make 2 parts, and the odd one is not shown. Fewer than 3 give an amount of
// 0, which yieldOf() drops.
IdAmounts yieldOfStack(const ItemData& stack, PartOperation operation, Int64 count) {
    if (operation == PartOperation::Decompose) return salvageOf(stack.itemId, stack.diy, stack.level, count);
    const auto* fragment = row<PJsuipianCfg>(stack.itemId);
    if (!fragment || !fragment->composes()) return {};
    return {IdAmount{fragment->peijian_id, count / fragment->num}};
}

}  // namespace

String partAmountText(std::string_view key, double amount) {
    return shortest(amount) + (countsInPoints(key) ? "" : "%");
}

// The two spaces at the end keep the values apart when getEquipPropertyStr() strings them
// together.
String partValueText(const PartValue& value) {
    return join(getLang(join("property_", value.key)), " +", partAmountText(value.key, value.real), "  ");
}

void EquipManager::registerAll() {
    addEvent<BagAddEquipCapRsp>([this](BagAddEquipCapRsp& reply) {
        // The reply carries the new total, not the places added. Any other result leaves the
        // capacity as it was.
        if (reply.result == 1) setMaxCapacity(reply.equipCap);
    });
}

void EquipManager::reqStrengthEquip(UInt16 pos, UInt16 costNum) {
    requestOnce<EquipStrengthRsp>(EquipStrengthReq{.pos = pos, .costNum = costNum}, pos);
}

void EquipManager::reqDiyEquip(UInt16 pos, bool protect) {
    requestOnce<EquipDiyRsp>(EquipDiyReq{.pos = pos, .useType = protect}, pos);
}

void EquipManager::reqAdvanceEquip(UInt16 pos) {
    requestOnce<EquipAdvanceRsp>(EquipAdvanceReq{.pos = pos});
}

void EquipManager::reqExpandEquipBag() {
    requestOnce<BagAddEquipCapRsp>(BagAddEquipCapReq{});
}

bool EquipManager::reqComposeEquip(UInt16 pos, std::vector<Int16> colours, bool useUniversal) {
    return requestOnce<EquipComposeRsp>(
        EquipComposeReq{.pos = pos, .batchList = std::move(colours), .useType = useUniversal}, pos);
}

bool EquipManager::reqDecomposeEquip(UInt16 pos, std::vector<Int16> colours, int equipType, UInt32 count) {
    return requestOnce<EquipDecomposeRsp>(EquipDecomposeReq{
        .pos = pos, .batchList = std::move(colours), .equipType = static_cast<Int16>(equipType), .count = count});
}

bool EquipManager::reqWearEquip(UInt16 pos) {
    return requestOnce<EquipWearRsp>(EquipWearReq{.pos = pos});
}

std::vector<ItemData> EquipManager::stored(int tab) const {
    std::vector<ItemData> stacks = the<BagManager>().getEquipBagData(tab);
    // Works on a vector of its own, so the bag keeps its worn parts.
    std::erase_if(stacks, [](const ItemData& stack) { return !isStored(stack.pos); });
    return stacks;
}

Int64 EquipManager::getUniversalNum() const {
    return the<BagManager>().getEquipAmount(getCommonCfg().item_3);
}

Int64 EquipManager::getDiyPaperNum() const {
    return the<BagManager>().getEquipAmount(getCommonCfg().item_2);
}

Int64 EquipManager::getMemoryNum() const {
    return the<BagManager>().getEquipAmount(getCommonCfg().item_1);
}

String EquipManager::getEquipPropertyStr(Int64 itemId, int diy, int level) const {
    String text;
    for (const PartValue& value : partValues(itemId, diy, level)) text += partValueText(value);
    return text;
}

// Adds to what the sums already hold, which lets getAddProperty() run one set of sums through all
// slots. Start from empty sums to get a single part's values.
void EquipManager::addToProperty(const ItemData& part, Bonuses& sums) const {
    for (const PartValue& value : partValues(part.itemId, part.diy, part.level)) sums[String(value.key)] += value.real;
}

Bonuses EquipManager::getAddProperty(int category) const {
    Bonuses sums;
    for (int slot = 1; slot <= PART_SLOTS; ++slot) {
        // An empty slot gives no part and adds nothing.
        if (auto* part = the<BagManager>().getEquipDataByPos(wornPosition(category, slot))) addToProperty(*part, sums);
    }
    return sums;
}

IdAmounts EquipManager::yieldOf(const EquipPreview& work) const {
    // Collects by id, so that a good which several stacks yield appears once with its total.
    // Rounding has been done stack by stack before that.
    std::map<Int64, Int64> sums;
    const auto add = [&](const ItemData& stack, Int64 count) {
        for (const auto [id, amount] : yieldOfStack(stack, work.opType, count)) {
            if (amount > 0) sums[id] += amount;
        }
    };
    // Position 0 means a batch: whole stacks of the chosen tab, or of the fragments if no tab is
    // given. An empty colour list therefore yields nothing. For a single stack it is the count of
    // the request that matters, not that of the stack.
    if (work.pos == 0) {
        for (const ItemData& stack : stored(work.itemType != 0 ? work.itemType : DaoJbiaoCfg::FRAGMENTS)) {
            if (std::ranges::count(work.colorList, qualityOf(stack.itemId)) > 0) add(stack, stack.count);
        }
    } else if (const ItemData* stack = the<BagManager>().getEquipDataByPos(work.pos)) {
        add(*stack, work.count);
    }

    IdAmounts yield;
    for (const auto& [id, amount] : sums) yield.push_back({id, amount});
    // The map hands over its goods by ascending id, and a stable sort keeps that order within a
    // quality.
    std::ranges::stable_sort(yield, std::greater(), [](const IdAmount& good) { return qualityOf(good[0]); });
    return yield;
}

bool EquipManager::isBetter(const ItemData& part, const ItemData& other) const {
    // One modification weighs as much as 20 levels: modification 2 at level 5 makes 45 and beats
    // modification 1 at level 24, which makes 44.
    constexpr int LEVELS_IN_A_MODIFICATION = 20;
    const auto worthOf = [](const ItemData& one) {
        // The tuple is compared from left to right, so work never outweighs quality. The negated
        // position lets the lower one win a tie, which favours worn parts as long as their
        // positions are numbered below the stored ones.
        return std::tuple(qualityOf(one.itemId), one.diy * LEVELS_IN_A_MODIFICATION + one.level, -one.pos);
    };
    return worthOf(part) > worthOf(other);
}

std::map<int, std::map<int, ItemData>> EquipManager::bestParts() const {
    std::map<int, std::map<int, ItemData>> bests;
    for (const ItemData& part : the<BagManager>().getEquipBagData(DaoJbiaoCfg::PARTS)) {
        const PeiJianCfg* cfg = getEquipCfg(part.itemId);
        if (!cfg) continue;
        // The first part seen for a slot is put in and then compared with itself, which changes
        // nothing. Later parts get the present best back and replace it if they are better.
        ItemData& best = bests[cfg->postfix].try_emplace(cfg->type_1, part).first->second;
        if (isBetter(part, best)) best = part;
    }
    return bests;
}

void EquipManager::checkBetterEquip() const {
    dispatchEvent(EventName::EQUIP_MAIN_ICON_NUM_CHANGE);
}

std::map<int, Int64> EquipManager::getBetterEquips() const {
    std::map<int, Int64> counts;
    // A best part that is still in store is one the player could put on. If a category has best
    // parts for three slots and wears one of them, it counts 2. With all of them worn it stays in
    // the map with 0; a category without parts is absent.
    for (const auto& [category, slots] : bestParts())
        counts[category] = std::ranges::count_if(slots, [](const auto& slot) { return isStored(slot.second.pos); });
    return counts;
}

Int64 EquipManager::getBetterNum() const {
    Int64 sum = 0;
    for (const auto& [category, count] : getBetterEquips()) sum += count;
    return sum;
}

std::optional<ItemData> EquipManager::getDetailBetterEquips(int category, int slot) const {
    // Held in a local because the pointers below point into it; the part is copied out before it
    // goes.
    const auto bests = bestParts();
    const auto* slots = findIn(bests, category);
    const auto* best = slots ? findIn(*slots, slot) : nullptr;
    return best ? std::optional(*best) : std::nullopt;
}

MANAGER(EquipManager)

}  // namespace ovri
