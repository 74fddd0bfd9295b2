/*
 * Mirrors the player's troops, wounded, line-ups and production from the server and answers
 * questions about them, such as what a repair costs or which units a sweep can field. Requests go
 * out from the req methods; replies and pushes arrive in the handlers of registerAll and are
 * merged into the stores of _state, from which the getters compute their results on demand. The
 * tables supply prices, ranks and limits, and an id without a row there counts as nothing rather
 * than as an error. Scouting records are the exception to this path: they are written to local
 * storage on each change and read back by loadScoutReportInfo, which drops those of another role
 * or server and those too old.
 */
#include "ovri/manager/ArmoryManager.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/format.h"
#include "engine/serialize.h"
#include "engine/storage.h"
#include "ovri/core/requestOnce.h"
#include "ovri/data/ModelTables.h"
#include "ovri/data/column.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/AudioManager.h"
#include "ovri/manager/BuildManager.h"
#include "ovri/manager/CommanderManager.h"
#include "ovri/manager/Formation.h"
#include "ovri/manager/GuideManager.h"
#include "ovri/manager/LoginManager.h"
#include "ovri/manager/ProductionLine.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/language.h"
#include "ovri/module/screens.h"
#include "ovri/net/Proto/Mail.h"
#include "ovri/platform/SDKManager.h"
#include "ovri/util/findBy.h"
#include "ovri/util/sortBy.h"

namespace ovri {
namespace {

constexpr std::string_view SCOUT_REPORTS_KEY = "ScoutReports";
constexpr std::string_view SCOUT_REPORTS_OWNER_KEY = "ScoutReportsOwner";
// Compared with the difference between serverTime() and a record's sendTime. A record exactly this
// old is still kept.
constexpr double SCOUT_REPORT_LIFE = 600;
constexpr Int64 REPAIR_SOUND = 3052;
constexpr Int32 SWEEP_REPAIRED = 1;
// Inclusive: guide 20 still closes the factory windows, 21 leaves them open.
constexpr int LAST_GUIDE_THAT_LEAVES_THE_FACTORY = 20;
constexpr Int64 FIRST_ID_WITHOUT_SERIES = 20000000;

bool isHealed(const WeaponInfo& injured) {
    return injured.amount == 0;
}

// The fractions are added up first and rounded up once at the end. Three units at 0.4 and two at
// 0.3 make 1.8 and cost 2, while rounding each type by itself would give 2 + 1 = 3. So repairing
// types one by one can cost more than repairing them together. The member pointer chooses the
// currency, and units without a price row add nothing.
Int64 repairPrice(std::span<const WeaponInfo> injured, double XiuLiCfg::*currency) {
    double sum = 0;
    for (const WeaponInfo& units : injured) {
        if (auto* price = row<XiuLiCfg>(units.id)) sum += price->*currency * units.amount;
    }
    return std::llround(std::ceil(sum));
}

// The last digit of the id decides: 10000011 is in series 1, 10000012 in series 2, and every other
// digit, 0 included, falls into series 3. Ids from FIRST_ID_WITHOUT_SERIES up give 0.
int seriesOf(const WuQiCfg& unit) {
    if (unit.id >= FIRST_ID_WITHOUT_SERIES) return 0;
    const auto variant = static_cast<int>(unit.id % 10);
    return variant == 1 || variant == 2 ? variant : 3;
}

/// On another server other troops stand at the same place, and another role has not paid for the look.
String scoutReportsOwner() {
    return join(the<SDKManager>().getServerId(), "/", the<RoleManager>().getRoleId().value_or(0));
}

}  // namespace

void ArmoryManager::registerAll() {
    addEvent<WeaponInfoRsp>([this](WeaponInfoRsp& reply) {
        setWeaponDatas(reply.weaponList);
        _state.injured.merge(reply.injuredList, isHealed);
    });
    // The merge comes before the aura check, so that the check can see the new amounts.
    addEvent<WeaponInfoNotify>([this](WeaponInfoNotify& push) {
        _state.units.merge(push.weaponList);
        the<CommanderManager>().checkAuraActive();
    });
    addEvent<WeaponInjuredNotify>([this](WeaponInjuredNotify& push) { onInjured(push); });
    addEvent<FixInjuredRsp>([this](FixInjuredRsp& reply) { onRepaired(reply); });
    // Any other result leaves the wounded as they are.
    addEvent<SweepFixInjuredRsp>([this](SweepFixInjuredRsp& reply) {
        if (reply.result == SWEEP_REPAIRED) _state.injured = {};
    });
    addEvent<WeaponPowerListRsp>([this](WeaponPowerListRsp& reply) { _state.strengths.merge(reply.weaponPowerList); });
    addEvent<WeaponFormationRsp>([this](WeaponFormationRsp& reply) { _state.presets.merge(reply.formationList); });
    addEvent<FormatWeaponRsp>([this](FormatWeaponRsp& reply) {
        _state.presets.put(reply.formation);
        showWord("设置成功");
    });
    addEvent<SetDefWeaponRsp>([this](SetDefWeaponRsp& reply) { onDefenceSet(reply); });
    addEvent<WeaponDefInfoRsp>([this](WeaponDefInfoRsp& reply) { _state.defence = reply; });
    // Unlike the reply to SetDefWeaponReq, this push names the carrier itself, so the defence can
    // be replaced as a whole.
    addEvent<DefWeaponNotify>([this](DefWeaponNotify& push) {
        _state.defence = {push.unitList, push.commanderId, push.generalUnitList, push.shipIndex};
    });
    addEvent<ProducerInfoRsp>([this](ProducerInfoRsp& reply) { _state.production.replace(reply.unitArray); });
    addEvent<ProduceNotify>([this](ProduceNotify& push) { onProduceNotify(push); });
    addEvent<ProducerActiveInfoRsp>([this](ProducerActiveInfoRsp& reply) { _state.activated = reply.activeList; });
    addEvent<ProducerActiveRsp>([this](ProducerActiveRsp& reply) { onActivated(reply); });
}

// The rest runs only if the queue reports a change worth announcing. The queue is updated before
// the event goes out, so listeners that read it find the new state.
void ArmoryManager::onProduceNotify(const ProduceNotify& push) {
    if (!_state.production.apply(push.updateUnit, push.type)) return;
    dispatchEvent(EventName::ARMORY_PRODUCE_COMPLETE, push.updateUnit);
    const int guide = the<GuideManager>().getCurGuideId();
    if (guide != GuideManager::NO_GUIDE && guide <= LAST_GUIDE_THAT_LEAVES_THE_FACTORY) {
        close("ArmoryMod");
        close("ArmoryProducingMod");
    }
    showMadeTip("armory_1001_Tips", push.updateUnit);
}

// The first activation in a building may come before any entry for it exists, so one is added. The
// pointer into the vector must not be kept, since a later addition can move the entries.
void ArmoryManager::onActivated(const ProducerActiveRsp& reply) {
    const auto buildId = static_cast<UInt16>(reply.id);
    auto* building = findBy(_state.activated, &ProducerActiveInfo::id, buildId);
    if (!building) building = &_state.activated.emplace_back(ProducerActiveInfo{.id = buildId});
    building->activeList.push_back(reply.weaponId);
}

// The flag goes from NEVER_INJURED to INJURED once. Any other value in storage stays untouched, so
// later injuries do not set it back.
void ArmoryManager::onInjured(const WeaponInjuredNotify& push) {
    _state.injured.merge(push.injuredList, isHealed);
    if (storage().getInteger(injuryFlagKey()) == NEVER_INJURED) storage().setInteger(injuryFlagKey(), INJURED);
}

void ArmoryManager::onRepaired(const FixInjuredRsp& reply) {
    // Id 0 stands for all the wounded. The store is then empty, and the removal below finds
    // nothing to do.
    if (reply.id == 0) _state.injured = {};
    _state.injured.remove(reply.id);
    showWord("修理成功");
    playAudio(REPAIR_SOUND);
}

// If no request can be matched to the reply, the carrier known so far is kept.
void ArmoryManager::onDefenceSet(const SetDefWeaponRsp& reply) {
    const auto* order = answeredRequest<SetDefWeaponReq>();  // the reply does not name the carrier
    const Int32 ship = order ? order->shipIndex : _state.defence.shipIndex;
    _state.defence = {reply.unitList, reply.commanderId, reply.generalUnitList, ship};
    showWord("设置成功");
}

void ArmoryManager::reqFixInjured(UInt32 unitId, RepairPayment payment) {
    requestOnce<FixInjuredRsp>(FixInjuredReq{.id = unitId, .type = static_cast<UInt16>(payment)}, ONE_AT_A_TIME);
}

void ArmoryManager::reqWeaponInfo() {
    request(WeaponInfoReq{});
}

void ArmoryManager::reqWeaponPowerList() {
    request(WeaponPowerListReq{});
}

void ArmoryManager::reqWeaponFormation() {
    request(WeaponFormationReq{});
}

void ArmoryManager::reqDefenceInfo() {
    request(WeaponDefInfoReq{});
}

void ArmoryManager::reqProduceList() {
    request(ProducerInfoReq{});
}

void ArmoryManager::reqProducerActiveInfo() {
    request(ProducerActiveInfoReq{});
}

// The answer awaited is a ProduceNotify, the same message that onProduceNotify handles when the
// queue changes.
bool ArmoryManager::reqProduceWeapon(UInt16 buildId, Int64 unitId, Int64 count) {
    return requestOnce<ProduceNotify>(ProduceReq{buildId, batchOf(unitId, count)});
}

void ArmoryManager::reqCancelProduceList(UInt16 buildId, UInt32 index) {
    requestOnce<DeproduceRsp>(DeproduceReq{buildId, index});
}

void ArmoryManager::reqSpeedUpProduce(UInt16 buildId, UInt32 index) {
    requestOnce<ProduceSpeedUpRsp>(ProduceSpeedUpReq{buildId, index});
}

bool ArmoryManager::reqProducerActiveReq(Int16 buildId, Int64 unitId) {
    return requestOnce<ProducerActiveRsp>(ProducerActiveReq{buildId, unitId});
}

void ArmoryManager::reqSetDefence(const Formation& defence) {
    requestOnce<SetDefWeaponRsp>(SetDefWeaponReq{
        .unitList = defence.weaponUnits(), .generalUnitList = defence.generalUnits(), .shipIndex = defence.shipIndex});
}

// Counts what can be placed when the troops of a line-up are to be counted in. With 10 at home and
// 4 standing, Away gives 14, because those 4 have left home; otherwise the larger number, 10,
// holds. With 3 at home and 5 standing the latter case gives 5. Both numbers are read from the
// untouched _state.units and the whole line-up, not from the copy being filled, so a type with
// several stacks gets the same result each time.
std::vector<WeaponInfo> ArmoryManager::getWeaponData(const Formation& lineUp, LinedUp units) const {
    auto available = _state.units;
    for (const WeaponUnit& stack : lineUp.weaponUnits()) {
        const Int64 atHome = owned(stack.id), standing = lineUp.amountOf(stack.id);
        const Int64 amount = units == LinedUp::Away ? atHome + standing : std::max(atHome, standing);
        available.put({stack.id, static_cast<UInt32>(amount)});
    }
    return available.all();
}

std::vector<WeaponInfo> ArmoryManager::getWeaponList() const {
    std::vector<WeaponInfo> list = getWeaponData();
    sortUnits(list);
    return list;
}

// Orders by pinzhi, then leixing, then amount, all descending. Units of (4, 1), (4, 2) and (3, 9)
// come out as (4, 2), (4, 1), (3, 9), whatever their amounts. A type without a row ranks as (0,
// 0).
void ArmoryManager::sortUnits(std::vector<WeaponInfo>& list) {
    const auto rank = [](const WeaponInfo& units) {
        auto* type = row<WuQiCfg>(units.id);
        return type ? std::pair(type->pinzhi, type->leixing) : std::pair(0, 0);
    };
    sortBy(list, descending(rank), descending(&WeaponInfo::amount));
}

// The pointers lead into the table itself, so they hold only as long as its rows stay in place.
std::vector<const WuQiCfg*> ArmoryManager::getWeaponArrByOrder(int series) const {
    std::vector<const WuQiCfg*> types;
    for (const WuQiCfg& unit : rows<WuQiCfg>()) {
        if (seriesOf(unit) == series) types.push_back(&unit);
    }
    sortBy(types, &WuQiCfg::pinzhi, &WuQiCfg::id);
    return types;
}

std::vector<ArmoryManager::SeriesRow> ArmoryManager::getWeaponDataByOrder(int series) const {
    constexpr std::size_t ACROSS = std::tuple_size_v<SeriesRow>;
    const auto types = getWeaponArrByOrder(series);
    // The division leaves only full rows: if a row held 3, then 8 types would make 2 rows and the
    // last 2 types would not appear. The loop stops at the same bound, which keeps both indexes in
    // range.
    std::vector<SeriesRow> table(types.size() / ACROSS);
    for (std::size_t place = 0; place < table.size() * ACROSS; ++place) {
        SeriesEntry& entry = table[place / ACROSS][place % ACROSS];
        entry.unit = types[place];
        if (auto* units = getWeaponDataById(entry.unit->id)) entry.hasNum = units->amount;
    }
    return table;
}

const WeaponInfo* ArmoryManager::getWeaponDataById(Int64 unitId) const {
    return _state.units.find(unitId);
}

Int64 ArmoryManager::owned(Int64 unitId) const {
    auto* units = getWeaponDataById(unitId);
    return units ? units->amount : 0;
}

// A strength sent by the server goes before the one in the table, which serves until then. An
// unknown unit has 0.
Int64 ArmoryManager::getWeaponPower(UInt32 unitId) const {
    if (const auto* told = _state.strengths.find(unitId)) return told->power;
    const auto* unit = getWeaponCfgById(unitId);
    return unit ? unit->zhanli : 0;
}

Int64 ArmoryManager::getInjureCostGold() const {
    return repairPrice(getInjureWeaponData(), &XiuLiCfg::jinbi);
}

Int64 ArmoryManager::getInjureCostBaoshi() const {
    return repairPrice(getInjureWeaponData(), &XiuLiCfg::baoshi);
}

// The array is a temporary, but it lives until the call has returned, so the span over it stays
// valid throughout.
Int64 ArmoryManager::repairGold(UInt32 unitId, UInt32 count) const {
    return repairPrice(std::array{WeaponInfo{unitId, count}}, &XiuLiCfg::jinbi);
}

Int64 ArmoryManager::repairGems(UInt32 unitId, UInt32 count) const {
    return repairPrice(std::array{WeaponInfo{unitId, count}}, &XiuLiCfg::baoshi);
}

// The role id is part of the key, so that roles sharing one device have separate flags. Without a
// role the id is 0.
String ArmoryManager::injuryFlagKey() const {
    return join(GameDef::WEAPON_INJURE, the<RoleManager>().getRoleId().value_or(0));
}

// Hands out the troops at home stack by stack, in the order of the army. With 10 owned and three
// stacks of 6, the first gets 6, the second 4, and the third is left out. The map is what stops
// two stacks of one type from both claiming the same units.
std::vector<WeaponUnit> ArmoryManager::getSweepUnitList(std::span<const WeaponUnit> army) const {
    std::map<UInt32, Int64> taken;
    std::vector<WeaponUnit> filled;
    for (WeaponUnit stack : army) {
        const Int64 left = owned(stack.id) - taken[stack.id];
        // Besides dropping empty stacks, this keeps a negative remainder from reaching the
        // unsigned cast below, where it would become a huge amount.
        if (left <= 0) continue;
        stack.amount = static_cast<UInt32>(std::min<Int64>(stack.amount, left));
        taken[stack.id] += stack.amount;
        filled.push_back(stack);
    }
    return filled;
}

// The last row whose id does not exceed the building's level sets the limit, so the rows must be
// in ascending order of id. With rows 1, 10 and 20, level 15 takes the limit of row 10. Below the
// first row Quality_1 applies, and an unknown unit is never high.
bool ArmoryManager::isHighWeapon(Int64 unitId) const {
    const int level = the<BuildManager>().getArmoryBuildMaxLevel().level;
    int limit = GameDef::Quality_1;
    for (const SaoDangCfg& step : rows<SaoDangCfg>()) {
        if (step.id <= level) limit = step.wuqipinzhi;
    }
    auto* unit = getWeaponCfgById(unitId);
    return unit && unit->pinzhi >= limit;
}

// Points one step past the highest activated unit if that step can be activated now: with 3
// activated and 4 in the list it gives 4, otherwise 3. A line with nothing activated counts as
// standing at 1.
int ArmoryManager::getMaxWeaponIndex(int category, Int32 buildId) const {
    const ProductionLine line{Work::Production, buildId, category};
    const int highest = std::max(line.highestActivated(), 1);
    return std::ranges::count(line.getCanJiHuoList(), highest + 1) > 0 ? highest + 1 : highest;
}

int ArmoryManager::getListMax() const {
    return the<RoleManager>().record().shengChanDL + the<VipManager>().privilege(&VIPdengjiCfg::Gongneng_1);
}

// The keys double as column names of the table, so they must match it exactly. Values of the
// second group are marked as percentages. Attributes of 0 or less are dropped, and the rest keep
// the order given here.
std::vector<AttributeValue> ArmoryManager::getKeysAndValues(const WuQiCfg& unit) const {
    std::vector<AttributeValue> attributes;
    for (const char* key : {"gongji", "hp", "zaizhong"}) attributes.push_back({key, column(&unit, key)});
    for (const char* key : {"mingzhong", "shanbi", "baoji", "kangbao"})
        attributes.push_back({.key = key, .value = column(&unit, key), .isPer = true});
    std::erase_if(attributes, [](const AttributeValue& attribute) { return attribute.value <= 0; });
    return attributes;
}

// Works on a copy, so filtering does not touch the queue. The sort puts the entries by their
// index, and the stable one keeps entries with equal indexes as they were.
std::vector<ProductionQueue::Entry> ArmoryManager::getProduceUnitsByBuildId(Int64 buildId) const {
    auto entries = _state.production.all();
    std::erase_if(entries, [buildId](const auto& entry) { return entry.unit.buildId != buildId; });
    std::ranges::stable_sort(entries, {}, [](const auto& entry) { return entry.unit.index; });
    return entries;
}

const MoXingCfg* ArmoryManager::getWeaponIconPath(Int64 unitId) const {
    auto* unit = getWeaponCfgById(unitId);
    return unit ? row<MoXingCfg>(unit->moxing) : nullptr;
}

// Records are keyed by position, so a new report replaces the earlier one of the same place. All
// of them are written out at once, to outlast the session.
void ArmoryManager::saveScoutReportInfo(const ReportScoutInfo& report) {
    _state.scouted[report.pos] = {.targetXY = report.pos,
                                  .sendTime = report.sendTime,
                                  .type = report.type,
                                  .name = report.name,
                                  .generalList = report.generalList,
                                  .targetPower = report.targetPower,
                                  .unitList = report.unitList};
    storeScoutReports();
}

// The server and the role must be known before this is called, since the owner is built from them
// and a mismatch empties the records. If the stored text cannot be read, the records in memory
// stay as they are.
void ArmoryManager::loadScoutReportInfo() {
    auto stored = unsz_S2T<decltype(_state.scouted)>(storage().getText(SCOUT_REPORTS_KEY));
    if (!stored) return;
    // With no owner in storage the present one is used as the default, so such records are kept.
    if (storage().getText(SCOUT_REPORTS_OWNER_KEY, scoutReportsOwner()) != scoutReportsOwner()) stored->clear();
    _state.scouted = std::move(*stored);
    std::erase_if(_state.scouted,
                  [](const auto& entry) { return serverTime() - entry.second.sendTime > SCOUT_REPORT_LIFE; });
    // Writing back removes the dropped records from storage too and puts the present owner beside
    // the rest.
    storeScoutReports();
}

// Null for a place without a record. Age is checked on loading, not here.
const ScoutRecord* ArmoryManager::getScoutReportInfo(UInt32 position) const {
    return findIn(_state.scouted, position);
}

// The records and their owner must be written together, because loading judges the one by the
// other.
void ArmoryManager::storeScoutReports() const {
    storage().setText(SCOUT_REPORTS_KEY, sz_T2S(_state.scouted));
    storage().setText(SCOUT_REPORTS_OWNER_KEY, scoutReportsOwner());
}

MANAGER(ArmoryManager)

}  // namespace ovri
