#include "ovri/manager/BuildManager.h"

#include <utility>

#include "ovri/core/request.h"
#include "ovri/data/GameDef.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/VipManager.h"
#include "ovri/module/common/language.h"
#include "ovri/module/common/manager/AlertManager.h"
#include "ovri/util/findBy.h"

namespace ovri {
namespace {

constexpr int YOUNG_BASE_LEVEL = 3;
constexpr int MINES_OF_A_YOUNG_BASE = 2;
constexpr int QUEUE_BOUGHT = 1;

struct UpgradeTable {
    Int32 type;
    std::string_view name;
};

constexpr UpgradeTable UPGRADE_TABLES[] = {
    {1, "ZHZXshengjiCfg"},    {2, "BGCshengjiCfg"},     {3, "GZGCshengjiCfg"},   {4, "YJSshengjiCfg"},
    {5, "CangKshengjiCfg"},   {6, "CangKshengjiCfg"},   {7, "TKCshengjiCfg"},    {8, "TongKCshengjiCfg"},
    {9, "YouJshengjiCfg"},    {10, "BaoSKCshengjiCfg"}, {11, "GuiKCshengjiCfg"}, {12, "JXshengjiCfg"},
    {13, "JunTshengjiCfg"},   {14, "JingJCshengjiCfg"}, {15, "KDshengjiCfg"},    {16, "PeiJGCshengjiCfg"},
    {17, "ZhiZGCshengjiCfg"}, {21, "ZFYshengjiCfg"},    {24, "TZBshengjiCfg"},   {25, "ZSJshengjiCfg"},
    {26, "DDGCshengjiCfg"},
};

using Levels = Table<BuildLevelCfg>;

std::unique_ptr<TableBase> createLevels() {
    return std::make_unique<Levels>();
}

template <std::size_t... I>
std::array<TableKind, sizeof...(I)> kindsOf(std::index_sequence<I...>) {
    return {TableKind(UPGRADE_TABLES[I].name, createLevels)...};
}

/// These tables share one kind of row, so they are told apart by their place in UPGRADE_TABLES.
const auto KINDS = kindsOf(std::make_index_sequence<std::size(UPGRADE_TABLES)>());

}  // namespace

void BuildManager::registerAll() {
    addEvent<BuildUpgrateRes>([this](BuildUpgrateRes& reply) {
        _state.buildings.put(reply.buildData);
        refreshFreeList();
    });
    addEvent<BuildUpgrateNotify>([this](BuildUpgrateNotify& push) { onChanged(push); });
    addEvent<BuildAddQueueRsp>([this](BuildAddQueueRsp& reply) {
        if (reply.result != QUEUE_BOUGHT) return;
        ++_state.freeQueues;
        showKey("task_1034");
    });
}

void BuildManager::setBuildDatas(std::span<const BuildData> records) {
    _state.buildings = {};
    for (const BuildData& record : records) {
        if (getBuildingCfgById(record.id)) _state.buildings.put(record);
    }
    refreshFreeList();
}

void BuildManager::onChanged(const BuildUpgrateNotify& push) {
    _state.buildings.merge(push.buildDatas);
    refreshFreeList();
    for (const BuildData& record : push.buildDatas) {
        if (record.type == BUILD_TYPE_CONTROL) dispatchEvent(EventName::BUILD_CONTROL_LEVEL_UP, record);
    }
}

void BuildManager::refreshFreeList() {
    // By the time as received: a countdown that has run out here keeps its queue until the server says so.
    const auto busy = std::ranges::count_if(getBuildDatas(), [](const BuildData& each) { return each.leftTime != 0; });
    _state.freeQueues = the<RoleManager>().record().jianZaoDL - static_cast<int>(busy);
}

const BuildData* BuildManager::getBuildDataById(Int64 slot) const {
    return _state.buildings.find(slot);
}

int BuildManager::levelOf(Int64 slot) const {
    auto* record = getBuildDataById(slot);
    return record ? static_cast<int>(record->lv) : 0;
}

int BuildManager::getControlCenterLv() const {
    auto* centre = findBy(getBuildDatas(), &BuildData::type, UInt32{BUILD_TYPE_CONTROL});
    return centre ? static_cast<int>(centre->lv) : 0;
}

double BuildManager::secondsLeft(Int64 slot) const {
    auto* record = getBuildDataById(slot);
    if (!record || record->leftTime == 0) return 0;
    return record->leftTime - (now() - _state.buildings.receivedAt(record->id));
}

std::vector<const JianZhuCfg*> BuildManager::getBuildingCfgByScene(Int32 sceneId) const {
    std::vector<const JianZhuCfg*> slots;
    for (const JianZhuCfg& slot : rows<JianZhuCfg>()) {
        if (slot.scene_id == sceneId) slots.push_back(&slot);
    }
    return slots;
}

const BuildLevelCfg* BuildManager::getBuildCostCfg(Int64 type, Int64 level) const {
    const UpgradeTable* found = findBy(UPGRADE_TABLES, &UpgradeTable::type, type);
    if (!found) return nullptr;
    const TableKind& kind = KINDS[static_cast<std::size_t>(found - UPGRADE_TABLES)];
    return static_cast<const Levels&>(tables().get(kind)).find(level);
}

bool BuildManager::canBuildMineByType(Int64 type) const {
    return levelOf(GameDef::BUILDING_CONTROL) > YOUNG_BASE_LEVEL ||
           std::ranges::count(getBuildDatas(), type, &BuildData::type) < MINES_OF_A_YOUNG_BASE;
}

bool BuildManager::reqBuildUpgrade(UInt16 slot, Int16 type, Pay pay) {
    if (getFreeListNum() <= 0) {
        offerQueue();
        return false;
    }
    BuildUpgrateReq order{.id = slot, .type = type, .useGold = pay == Pay::GoldForWhatIsMissing};
    events().dispatchMessage(order.opcode, &order);  // the tutorial waits for the request itself
    return request(order);
}

void BuildManager::reqBuildAddQueue() {
    request(BuildAddQueueReq{});
}

void BuildManager::offerQueue() {
    const auto& role = the<RoleManager>();
    auto* level = role.getRoleUpLevelCfg();
    const int allowed = (level ? level->jianZaoDL : 0) + the<VipManager>().privilege(&VIPdengjiCfg::Gongneng_3);
    if (role.record().jianZaoDL >= allowed) {
        return the<AlertManager>().showPureTextTipsAlert(
            {.type = "BuildManager:reqBuildUpgrade", .text = getLang("build_buy_list_tips")});
    }
    showAlert({.type = "BuildManager:reqBuildUpgrade.buyList",
               .text = getLang("build_buy_list", commonSettings().cost_jinBi),
               .today = true},
              bind([this] { reqBuildAddQueue(); }));
}

MANAGER(BuildManager)

}  // namespace ovri
