/*
 * Keeps one record for each building slot and works out from these what can be upgraded, listed or
 * bought. Answers and notices from the server write the records; most questions are computed from
 * them when asked, together with the role's level, the VIP rights and the tables. An upgrade needs
 * a free queue, and without one the player is offered another or told that there is none. Buying a
 * queue spans two steps: the request notes the old number, and the answer uses it to set the new
 * one. Changes to buildings or prosperity also renew the news of whether the next prosperity level
 * can be activated.
 */
#include "ovri/manager/BuildManager.h"

#include <cmath>

#include "ovri/core/requestOnce.h"
#include "ovri/data/GameDef.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/ArmoryManager.h"
#include "ovri/manager/CommanderManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/VipManager.h"
#include "ovri/manager/speedUp.h"
#include "ovri/module/common/manager/AlertManager.h"
#include "ovri/module/language.h"
#include "ovri/util/findBy.h"
#include "ovri/util/sortBy.h"

namespace ovri {
namespace {

constexpr int YOUNG_BASE_LEVEL = 3;
constexpr int MINES_OF_A_YOUNG_BASE = 2;
constexpr int QUEUE_BOUGHT = 1;

/// Gold for a thousand of each resource.
constexpr std::pair<std::string_view, double CommonCfg::*> GOLD_RATES[] = {
    {"gem", &CommonCfg::cost_Jing},    {"iron", &CommonCfg::cost_Tie},    {"petroleum", &CommonCfg::cost_Shiyou},
    {"copper", &CommonCfg::cost_Dian}, {"silicon", &CommonCfg::cost_Gui},
};

// An offer of any other kind still means that an upgrade is running.
BuildManager::Activity activityOf(SpeedUpOffer::Kind offer) {
    switch (offer) {
        case SpeedUpOffer::Kind::Free: return BuildManager::Activity::Free;
        case SpeedUpOffer::Kind::Help: return BuildManager::Activity::Help;
        default: return BuildManager::Activity::Running;
    }
}

/// An upgrade may end while the player is still asked whether to hurry or to cancel it.
bool isUpgrading(Int64 slot) {
    auto* record = the<BuildManager>().getBuildDataById(slot);
    // Uses the time as received, so an upgrade whose countdown has run out here still counts until
    // the server reports its end.
    return record && record->leftTime != 0;
}

}  // namespace

void BuildManager::registerAll() {
    addEvent<BuildUpgrateRes>([this](BuildUpgrateRes& reply) {
        if (reply.buildData.type != 0) _state.buildings.put(reply.buildData);  // a refusal names no building
    });
    addEvent<BuildUpgrateNotify>([this](BuildUpgrateNotify& push) { onChanged(push); });
    addEvent<BuildAddQueueRsp>([this](BuildAddQueueRsp& reply) {
        if (reply.result != QUEUE_BOUGHT) return;
        // The role record's own news of it comes before this answer or after.
        const int owned = the<RoleManager>().record().jianZaoDL;
        // Gives the same number in either order. With 2 queues before the purchase, news that came
        // first makes `owned` 3, and the larger of 3 and 2 + 1 is 3; if the news is still to come,
        // the larger of 2 and 3 is 3 too. The exchange clears the noted number, so that it serves
        // one purchase only.
        const int before = std::exchange(_state.queuesBefore, std::nullopt).value_or(owned);
        the<RoleManager>().updateProperty(Attribute::BUILD_QUEUES, std::max(owned, before + 1));
        showKey("task_1034");
    });

    const auto keepAutoBuild = [this](const auto& reply) {
        _state.autoBuild = AutoBuild{TimeLeft::fromNow(reply.remainTime), reply.status};
    };
    // Copies the helper, a local that is gone when registerAll() returns.
    addEvent<BuildAutoInfoRsp>([=](BuildAutoInfoRsp& reply) { keepAutoBuild(reply); });
    addEvent<BuildAutoBuyRsp>([=](BuildAutoBuyRsp& reply) { keepAutoBuild(reply); });
    addEvent<BuildAutoSetRsp>([=](BuildAutoSetRsp& reply) {
        keepAutoBuild(reply);
        showKey(reply.status == 0 ? "task_1030" : "task_1029");
    });
    addEvent({EventName::FRD_MAX_CHANGE, EventName::FRD_ACTIVE_LEVEL}, [this] { checkProsperityInfo(); });
}

void BuildManager::setBuildDatas(std::span<const BuildData> records) {
    _state.buildings = {};
    for (const BuildData& record : records) {
        // A record whose slot is not in the table is left out.
        if (getBuildingCfgById(record.id)) _state.buildings.put(record);
    }
}

void BuildManager::onChanged(const BuildUpgrateNotify& push) {
    // Merged before the events go out, so that listeners find the new records.
    _state.buildings.merge(push.buildDatas);
    for (const BuildData& record : push.buildDatas) {
        // Sent whenever the notice holds the control centre; levels are not compared.
        if (record.type == BUILD_TYPE_CONTROL) dispatchEvent(EventName::BUILD_CONTROL_LEVEL_UP, record);
    }
    checkProsperityInfo();
}

void BuildManager::markHelped(Int64 slot) {
    if (auto* record = _state.buildings.find(slot)) record->isHelped = 1;
}

// secondsLeft() counts from the time at which the store received a record, so the changed copy
// goes in through put(), as the server's records do. An unknown slot is ignored.
void BuildManager::setLeftTime(Int64 slot, UInt32 seconds) {
    auto* known = getBuildDataById(slot);
    if (!known) return;
    BuildData record = *known;
    record.leftTime = seconds;
    _state.buildings.put(record);
}

const BuildData* BuildManager::getBuildDataById(Int64 slot) const {
    return _state.buildings.find(slot);
}

int BuildManager::levelOf(Int64 slot) const {
    auto* record = getBuildDataById(slot);
    return record ? static_cast<int>(record->lv) : 0;
}

// The record says what stands on the slot now. The table's type serves only while there is no
// record, and 0 means that the slot is unknown to both.
Int64 BuildManager::typeOf(Int64 slot) const {
    if (auto* record = getBuildDataById(slot)) return record->type;
    auto* place = getBuildingCfgById(slot);
    return place ? place->type : 0;
}

int BuildManager::getControlCenterLv() const {
    auto* centre = findBy(getBuildDatas(), &BuildData::type, UInt32{BUILD_TYPE_CONTROL});
    return centre ? static_cast<int>(centre->lv) : 0;
}

double BuildManager::secondsLeft(Int64 slot) const {
    auto* record = getBuildDataById(slot);
    if (!record || record->leftTime == 0) return 0;
    // With 600 seconds received 45 seconds ago, 555 are left. The result falls below 0 when the
    // countdown has run out and the server has not yet reported the end.
    return record->leftTime - (now() - _state.buildings.receivedAt(record->id));
}

std::vector<const JianZhuCfg*> BuildManager::getBuildingCfgByScene(Int32 sceneId) const {
    std::vector<const JianZhuCfg*> slots;
    for (const JianZhuCfg& slot : rows<JianZhuCfg>()) {
        if (slot.scene_id == sceneId) slots.push_back(&slot);
    }
    return slots;
}

// Gives the first empty lot whose lv_1 is exactly this level; lots of lower levels do not count.
std::optional<Int32> BuildManager::isUnlockEmptyResource(int level) const {
    for (const JianZhuCfg& slot : rows<JianZhuCfg>()) {
        if (slot.type == BUILD_TYPE_EMPTY_LOT && slot.lv_1 == level) return slot.id;
    }
    return std::nullopt;
}

// Null without a record, or when the table has no row for the level above.
const BuildLevelCfg* BuildManager::nextLevelOf(Int64 slot) const {
    auto* record = getBuildDataById(slot);
    return record ? buildLevel(record->type, Int64{record->lv} + 1) : nullptr;
}

std::optional<Int32> BuildManager::getTaskBuildObjByType(Int64 type) const {
    const BuildData* highest = nullptr;
    for (const BuildData& record : getBuildDatas()) {
        // Starting from 0 with a strict comparison, this skips buildings of level 0, and among
        // equal levels the first one stays.
        if (record.type == type && record.lv > (highest ? highest->lv : 0)) highest = &record;
    }
    if (!highest) return std::nullopt;
    return highest->id;
}

Int32 BuildManager::hasEmptyResource() const {
    auto* lot = findBy(getBuildDatas(), &BuildData::type, UInt32{BUILD_TYPE_EMPTY_LOT});
    return lot ? lot->id : 0;
}

// The slot's row is checked again because onChanged() merges records without that test.
bool BuildManager::isInQuickList(const BuildData& record, int list) const {
    auto* type = getBuildingTypeCfg(record.type);
    if (!type || !getBuildingCfgById(record.id)) return false;
    switch (list) {
        // An empty lot belongs here even without a next level; any other building drops out at its
        // highest.
        case ALL_BUILDINGS: return record.type == BUILD_TYPE_EMPTY_LOT || nextLevelOf(record.id);
        case BASE_BUILDINGS: return type->kuaisu_jianzao == 1;
        case RESOURCE_BUILDINGS: return type->kuaisu_jianzao == 2;
        default: return false;
    }
}

std::vector<BuildData> BuildManager::getQuickBuildInfo(int list) const {
    std::vector<BuildData> records;
    // Worked out once for each record, so that the sort does not repeat the check at every
    // comparison.
    std::map<UInt16, bool> affordable;
    for (const BuildData& record : getBuildDatas()) {
        if (!isInQuickList(record, list)) continue;
        records.push_back(record);
        affordable[record.id] = record.type == BUILD_TYPE_EMPTY_LOT || checkCanUpgrade(nextLevelOf(record.id));
    }
    // False sorts before true: running upgrades come first, the soonest to end leading, then what
    // can be afforded, then the lower level. Times of 0, 600 and 30 thus end up as 30, 600, 0.
    sortBy(
        records, [](const BuildData& each) { return each.leftTime == 0; }, &BuildData::leftTime,
        [&](const BuildData& each) { return !affordable[each.id]; }, &BuildData::lv, &BuildData::id);
    return records;
}

BuildManager::HighestFactory BuildManager::getArmoryBuildMaxLevel() const {
    HighestFactory highest;
    // Only the first two factories compete, and at equal levels the earlier one stays.
    for (const Int32 slot : std::span(FACTORIES).first(2)) {
        if (levelOf(slot) > highest.level) highest = {levelOf(slot), slot};
    }
    return highest;
}

// Factories that are not built stay in the list too. `dl` is filled only for a built one that
// makes nothing, and the last sort uses it as the mark of an idle factory: an idle one of level 3
// comes before a busy one of level 5.
std::vector<BuildManager::Factory> BuildManager::getNewArmoryList() const {
    auto* roleLevel = the<RoleManager>().getRoleUpLevelCfg();
    std::vector<Factory> factories;
    for (const Int32 slot : FACTORIES) {
        Factory& factory = factories.emplace_back(Factory{.id = slot, .lv = levelOf(slot)});
        if (factory.lv <= 0) continue;
        factory.list = the<ArmoryManager>().getProduceUnitsByBuildId(slot);
        // The entry with the most time left comes first, unlike the working order in which the
        // armory returns them.
        sortBy(factory.list, descending([](const ProductionQueue::Entry& entry) { return entry.left().seconds(); }));
        if (factory.list.empty() && roleLevel) factory.dl = roleLevel->shengChanDL;
    }
    sortBy(
        factories, [](const Factory& each) { return each.dl <= 0; }, descending(&Factory::lv));
    return factories;
}

int BuildManager::getFreeListNum() const {
    return the<RoleManager>().record().jianZaoDL - busyQueues();
}

/// By the time as received: a countdown that has run out here keeps its queue until the server says so.
int BuildManager::busyQueues() const {
    return static_cast<int>(
        std::ranges::count_if(getBuildDatas(), [](const BuildData& each) { return each.leftTime != 0; }));
}

// What the role's level grants is not bought: 4 queues, of which the level gives 2, mean 2 bought.
// If the VIP level allows 3, queuesOnSale() then gives 1.
int BuildManager::queuesBought() const {
    auto* level = the<RoleManager>().getRoleUpLevelCfg();
    return the<RoleManager>().record().jianZaoDL - (level ? level->jianZaoDL : 0);
}

int BuildManager::queuesOnSale() const {
    return the<VipManager>().privilege(&VIPdengjiCfg::Gongneng_3) - queuesBought();
}

// Measured against getMaxBuyBuildNum() and not the present VIP right, so this can be true while
// none is on sale now.
bool BuildManager::moreQueuesExist() const {
    return the<VipManager>().getMaxBuyBuildNum() > queuesBought();
}

BuildManager::Activity BuildManager::getBuildState() const {
    Activity highest = Activity::Idle;
    for (const BuildData& record : getBuildDatas()) {
        // A slot of level 0 does not count here, although its work does occupy a queue.
        if (record.leftTime > 0 && record.lv != 0)
            highest = std::max(highest, activityOf(speedUpOffer(record.id).kind));
    }
    return highest;
}

bool BuildManager::checkProsperityInfo(Announce announce) const {
    const auto& commander = the<CommanderManager>();
    const int level = the<RoleManager>().getProsperityLv();
    // At the highest level nothing is announced, whatever the caller asked for.
    if (level >= commander.getProsperityMaxLv()) return false;
    const bool can = commander.checkNextCanActivate(level + 1);
    // Sent for a negative result too, so listeners also learn that activation is no longer
    // possible.
    if (announce == Announce::Yes) dispatchEvent(EventName::FRD_CAN_ACTIVE, can);
    return can;
}

// Adds up all resources and rounds up once, so that small shortages are not each rounded. At a
// rate of 2, a lack of 1500 costs 3 gold, and one of 1501 comes to 3.002 and costs 4. Nothing
// lacking costs 0.
Int64 BuildManager::goldFor(const NotEnough& lacking) const {
    double thousandths = 0;
    for (const auto& [key, rate] : GOLD_RATES) {
        const auto entry = lacking.find(key);
        if (entry != lacking.end()) thousandths += static_cast<double>(entry->second.num) * commonSettings().*rate;
    }
    return std::llround(std::ceil(thousandths / 1000));
}

// Up to level 3 of the control centre, two mines of each type are allowed and a third is refused.
// From level 4 on there is no limit here.
bool BuildManager::canBuildMineByType(Int64 type) const {
    return levelOf(GameDef::BUILDING_CONTROL) > YOUNG_BASE_LEVEL ||
           std::ranges::count(getBuildDatas(), type, &BuildData::type) < MINES_OF_A_YOUNG_BASE;
}

// True means that the order was sent, not that the server has accepted it. Without a free queue
// nothing is sent, and the player sees an offer or a hint instead.
bool BuildManager::reqBuildUpgrade(UInt16 slot, Int16 type, Pay pay) {
    if (getFreeListNum() <= 0) {
        if (queuesOnSale() > 0) {
            offerQueue("BuildManager:reqBuildUpgrade.buyList", "build_buy_list");
        } else {
            the<AlertManager>().showPureTextTipsAlert(
                {.type = "BuildManager:reqBuildUpgrade", .text = getLang("build_buy_list_tips")});
        }
        return false;
    }
    BuildUpgrateReq order{.id = slot, .type = type, .useGold = pay == Pay::GoldForWhatIsMissing};
    if (!requestOnce<BuildUpgrateRes>(order, slot)) return false;
    events().dispatchMessage(order.opcode, &order);  // the tutorial waits for the request itself
    return true;
}

void BuildManager::reqCancelBuildUpgrade(UInt16 slot) {
    if (isUpgrading(slot)) requestOnce<BuildCancelUpgrateRsp>(BuildCancelUpgrateReq{.id = slot});
}

void BuildManager::reqSpeedUpUpgrade(UInt16 slot) {
    if (isUpgrading(slot)) requestOnce<BuildAccUpgrateRsp>(BuildAccUpgrateReq{.id = slot});
}

void BuildManager::reqBuildDismantle(UInt16 slot) {
    requestOnce<BuildDismantleRsp>(BuildDismantleReq{.id = slot});
}

void BuildManager::reqBuildAddQueue() {
    if (requestOnce<BuildAddQueueRsp>(BuildAddQueueReq{})) {
        // Noted only when the request went out. A second tap could otherwise replace the old
        // number with one that already includes the new queue, and the answer would then add one
        // too many.
        _state.queuesBefore = the<RoleManager>().record().jianZaoDL;
    }
}

void BuildManager::reqGetBuildAutoInfo() {
    request(BuildAutoInfoReq{});
}

// The kept state changes with the server's answer, not here.
void BuildManager::reqBuildSetAuto(bool on) {
    requestOnce<BuildAutoSetRsp>(BuildAutoSetReq{.status = on});
}

void BuildManager::reqBuyAutoBuild() {
    requestOnce<BuildAutoBuyRsp>(BuildAutoBuyReq{});
}

void BuildManager::offerQueue(String alertType, std::string_view question) {
    // With nothing left to sell, the player gets a message and no question.
    if (queuesOnSale() <= 0) return showKey("main_1025");
    showAlert({.type = std::move(alertType), .text = getLang(question, commonSettings().cost_jinBi), .today = true},
              bind([this] { reqBuildAddQueue(); }));
}

MANAGER(BuildManager)

}  // namespace ovri
