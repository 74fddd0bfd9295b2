/*
 * Builds one formation in _troop against _available, the count of owned units by type. The reserve
 * is never stored: getStandbyNum subtracts what the slots hold, so clearing a slot is all it takes
 * to give units back. Bulk filling goes through setTroopToLoc, which limits each stack to the
 * troop command and the reserve. As the command depends on the generals, they have to be in place
 * before units are set; initTroop, fillBy and useTroopInfo all keep to that order.
 */
#include "ovri/manager/TroopManager.h"

#include "ovri/manager/ArenaManager.h"
#include "ovri/manager/ArmoryManager.h"
#include "ovri/manager/ChapterManager.h"
#include "ovri/manager/CommanderListManager.h"
#include "ovri/manager/CommanderManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/TeamBattleManager.h"
#include "ovri/util/findBy.h"
#include "ovri/util/sortBy.h"

namespace ovri {
namespace {

constexpr int SLOTS = Formation::SLOTS;
constexpr Int64 MAX_UNIT_POWER = 1LL << 32;  // whatever the server says, the sums stay in range

bool isSlot(int loc) {
    return loc >= 1 && loc <= SLOTS;
}

// Legion war and arena hand the armory another line-up to weigh in, with Away or StillOwned saying
// how its units count; every other enemy type takes the plain count.
std::vector<WeaponInfo> unitsAvailableAgainst(EnemyType enemyType) {
    using enum ArmoryManager::LinedUp;
    const auto& armory = the<ArmoryManager>();
    if (enemyType == EnemyType::LegionWar) return armory.getWeaponData(the<TeamBattleManager>().getMyArmTable(), Away);
    if (enemyType == EnemyType::Arena) return armory.getWeaponData(the<ArenaManager>().getFormationInfo(), StillOwned);
    return armory.getWeaponData();
}

// An id without a table row is worth nothing, and a negative power counts as 0, so totals cannot
// be pulled down by one bad value.
TroopManager::Totals totalsOf(const Formation::Stack& stack) {
    auto* unit = row<WuQiCfg>(stack.id);
    if (!unit) return {};
    const Int64 power = std::clamp<Int64>(the<ArmoryManager>().getWeaponPower(stack.id), 0, MAX_UNIT_POWER);
    return {.power = power * stack.amount, .load = unit->zaizhong * stack.amount};
}

}  // namespace

// The order matters: the enemy type decides both the unit count and which generals are busy, the
// generals set the command, and only then can the last troop's units be placed.
void TroopManager::initTroop(EnemyType enemyType, const String& user) {
    finiTroop();
    _user = user;
    _enemyType = enemyType;
    standbyWeaponChange();
    setJiangLingList(_lastTroop.generals);
    setTroop(_lastTroop.weaponUnits());
    setShipIndex(_lastTroop.shipIndex);
}

// Resetting the whole object also clears the user, which makes isOpen() false. Fields added later
// are reset here too unless they are carried over like the last troop.
void TroopManager::finiTroop() {
    const Formation lastTroop = _lastTroop;
    *this = {};
    _lastTroop = lastTroop;
}

Int64 TroopManager::setTroopToLoc(UInt32 weaponId, int loc, std::optional<Int64> amount) {
    if (!isSlot(loc)) return 0;
    // Cleared first so that the slot's own units are back in the reserve. With 100 owned and 60 of
    // them here, a request for 80 succeeds; without this line only 40 would be free.
    returnToTroop(loc);
    const Int64 room = getDaiBing();
    const Int64 placed = std::min({amount.value_or(room), room, getStandbyNum(weaponId)});
    if (placed <= 0) return 0;
    _troop.stacks[loc - 1] = {weaponId, static_cast<UInt32>(placed)};
    return placed;
}

void TroopManager::addTroopToLoc(UInt32 weaponId, Int64 delta, int loc) {
    if (!isSlot(loc)) return;
    Stack& stack = _troop.stacks[loc - 1];
    if (stack.id != weaponId) stack = {};
    // The reserve is never below 0, so a negative delta always passes.
    if (delta > getStandbyNum(weaponId)) return;
    const Int64 amount = stack.amount + delta;
    // A slot that drops to 0 loses its id as well, because canAttack() and isLocHasGoout() look at
    // the id alone.
    stack = amount > 0 ? Stack{weaponId, static_cast<UInt32>(amount)} : Stack{};
}

void TroopManager::returnToTroop(int loc) {
    if (isSlot(loc)) _troop.stacks[loc - 1] = {};
}

void TroopManager::returnAllToTroop() {
    _troop.stacks = {};
}

void TroopManager::switchLoc(int srcLoc, int dstLoc) {
    if (isSlot(srcLoc) && isSlot(dstLoc)) std::swap(_troop.stacks[srcLoc - 1], _troop.stacks[dstLoc - 1]);
}

// Entries are placed in list order, so earlier ones get the reserve first. Slots that the list
// does not name keep their units.
void TroopManager::setTroop(std::span<const WeaponUnit> unitList) {
    for (const WeaponUnit& stack : unitList) setTroopToLoc(stack.id, stack.index, stack.amount);
}

TroopManager::Stack TroopManager::getWeaponInfoByLoc(int loc) const {
    return isSlot(loc) ? _troop.stacks[loc - 1] : Stack{};
}

bool TroopManager::canAttack() const {
    return std::ranges::any_of(_troop.stacks, [](const Stack& stack) { return stack.id != 0; });
}

// After a recount the slots may hold more than is available: 50 available and 80 placed gives 0,
// not -30.
Int64 TroopManager::getStandbyNum(UInt32 weaponId) const {
    const Int64* available = findIn(_available, weaponId);
    return available ? std::max<Int64>(*available - getGoutNum(weaponId), 0) : 0;
}

void TroopManager::standbyWeaponChange() {
    _available.clear();
    for (const auto [id, amount] : unitsAvailableAgainst(_enemyType)) {
        if (amount > 0 && row<WuQiCfg>(id)) _available[id] = amount;
    }
}

// The amounts include units that already stand in slots.
std::vector<WeaponInfo> TroopManager::getWeaponList() const {
    std::vector<WeaponInfo> list;
    for (const auto& [id, amount] : _available) list.push_back({id, static_cast<UInt32>(amount)});
    ArmoryManager::sortUnits(list);
    return list;
}

// Units already in the slot can be set again, so they add to the reserve. With a command of 100,
// 30 in reserve and 50 in the slot, the slider ends at 80.
TroopManager::SliderRange TroopManager::getCurWeaponSliderNum() const {
    const Int64 current = getGoutNumByLoc(_selectedLoc);
    return {.upper = std::min(getDaiBing(), getStandbyNum(_selectedWeapon) + current), .current = current};
}

bool TroopManager::isBusy(UInt32 generalId) const {
    return the<CommanderListManager>().getCommanderRenMingData(generalId, isFromDefence());
}

// The list may be _troop.generals itself, as in useTroopInfo, so the result is built aside. Slots
// beyond the end of the list become empty, and surplus entries are ignored.
void TroopManager::setJiangLingList(std::span<const UInt32> list) {
    Generals generals{};
    for (std::size_t i = 0; i < std::min(list.size(), generals.size()); ++i)
        generals[i] = isBusy(list[i]) ? 0 : list[i];
    _troop.generals = generals;
    cutToCommand();
}

void TroopManager::setJiangLingToLoc(int loc, UInt32 id) {
    if (!isSlot(loc)) return;
    // Taken before the general changes, to recognise full slots. If the command rises from 100 to
    // 130, a stack of 100 is refilled up to 130 as far as the reserve goes, while a stack of 80
    // stays.
    const Int64 full = getDaiBing();
    _troop.generals[loc - 1] = id;
    for (int slot = 1; slot <= SLOTS; ++slot) {
        const Stack stack = getWeaponInfoByLoc(slot);
        if (stack.id != 0 && stack.amount == full && full != getDaiBing()) setTroopToLoc(stack.id, slot);
    }
    cutToCommand();
}

void TroopManager::cutToCommand() {
    const Int64 room = getDaiBing();
    for (int slot = 1; slot <= SLOTS; ++slot) {
        // Without an amount setTroopToLoc fills up to the command, so the surplus falls back to
        // the reserve.
        if (const Stack stack = getWeaponInfoByLoc(slot); stack.amount > room) setTroopToLoc(stack.id, slot);
    }
}

void TroopManager::switchJiangLing(int srcLoc, int dstLoc) {
    if (isSlot(srcLoc) && isSlot(dstLoc)) std::swap(_troop.generals[srcLoc - 1], _troop.generals[dstLoc - 1]);
}

UInt32 TroopManager::getJiangLingByLoc(int loc) const {
    return isSlot(loc) ? _troop.generals[loc - 1] : 0;
}

// One value for all slots, drawn from the whole set of generals and not from the one in the slot.
// It is computed on each call, so it follows every change of generals.
Int64 TroopManager::getDaiBing() const {
    return the<RoleManager>().record().daiBing + the<CommanderListManager>().getCommanderDaiBingCount(_troop.generals);
}

Int64 TroopManager::getSudu() const {
    return the<CommanderListManager>().getCommanderSuDu(_troop.generals);
}

TroopManager::Totals TroopManager::getGoutPowerAndLoad() const {
    Totals sum;
    for (const Stack& stack : _troop.stacks) {
        const auto [power, load] = totalsOf(stack);
        sum = {sum.power + power, sum.load + load};
    }
    return sum;
}

std::map<Int32, Int32> TroopManager::activeAuras() const {
    std::map<Int32, Int32> levels;
    for (const Stack& stack : _troop.stacks) {
        auto* unit = row<WuQiCfg>(stack.id);
        auto* aura = unit ? row<GuangHuanCfg>(unit->guanghuan_id) : nullptr;
        if (aura && the<CommanderManager>().getAuraActiveId(aura->key))
            levels[aura->id] = std::max(levels[aura->id], aura->lvl);
    }
    return levels;
}

// Monsters are rated by the table's zhanli, not by the armory's power for the player's own units.
Int64 TroopManager::getMonsterPowerByBattleId(Int64 battleId) {
    Int64 power = 0;
    for (const WeaponUnit& stack : ChapterManager::getBattleMonster(battleId)) {
        if (auto* unit = row<WuQiCfg>(stack.id)) power += unit->zhanli * stack.amount;
    }
    return power;
}

TroopManager::Totals TroopManager::maxPower() {
    return fillBy(&Totals::power);
}

TroopManager::Totals TroopManager::maxLoad() {
    return fillBy(&Totals::load);
}

// The slots are emptied first so that the listed amounts are all free. Whole stacks are then
// ranked, not single units: with a command of 100, 250 units of a type compete as 100, 100 and 50.
TroopManager::Totals TroopManager::fillBy(Int64 Totals::*worth) {
    returnAllToTroop();
    setJiangLingList(the<CommanderListManager>().getCommanderCanFightList(isFromDefence()));
    const Int64 room = getDaiBing();
    std::vector<Stack> stacks;
    for (auto [id, left] : getWeaponList()) {
        // A seventh stack of one type could never be among the best six.
        for (int cut = 0; cut < SLOTS && left > 0; ++cut) {
            stacks.push_back({id, static_cast<UInt32>(std::min<Int64>(left, room))});
            left -= stacks.back().amount;
        }
    }
    sortBy(stacks, descending([worth](const Stack& stack) { return totalsOf(stack).*worth; }));
    for (int slot = 1; slot <= std::min<Int64>(SLOTS, std::ssize(stacks)); ++slot)
        setTroopToLoc(stacks[slot - 1].id, slot, stacks[slot - 1].amount);
    return getGoutPowerAndLoad();
}

TroopManager::Fit TroopManager::useFangAn(int index) {
    const WeaponFormation* plan = the<ArmoryManager>().getFangAn(static_cast<UInt16>(index));
    // A missing plan is still applied, as an empty formation, before Missing is returned.
    const Fit fit = useTroopInfo(plan ? Formation::from(*plan) : Formation{});
    return plan ? fit : Fit::Missing;
}

TroopManager::Fit TroopManager::useTroopInfo(const Formation& info, BusyGenerals busy) {
    _troop = {.generals = info.generals, .shipIndex = info.shipIndex};
    // Generals without a table row are taken out even when busy ones are kept.
    std::ranges::replace_if(
        _troop.generals, [](UInt32 id) { return !row<JunguanCfg>(id); }, 0);
    if (busy == BusyGenerals::Drop) setJiangLingList(_troop.generals);
    setTroop(info.weaponUnits());
    // Only units are compared. A plan for 500 with 300 at hand is Partly; a dropped general shows
    // only if the lower command costs units.
    return _troop.stacks == info.stacks ? Fit::Whole : Fit::Partly;
}

MANAGER(TroopMgrList)

}  // namespace ovri
