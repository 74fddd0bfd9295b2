/*
 * Finds the upgrade row of a building by its type and level, and the name to show for it. The
 * upgrade tables share the row type BuildLevelCfg, so each gets a TableKind of its own in KINDS,
 * while the other tables go through TABLE_KIND.
 */
#include "ovri/data/BuildTables.h"

#include <utility>

#include "ovri/util/findBy.h"

namespace ovri {

TABLE_KIND(JianZhuCfg)
TABLE_KIND(JianZhuLeiXingCfg)
TABLE_KIND(JianZhuOperateCfg)

namespace {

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

std::unique_ptr<TableBase> createLevels() {
    return std::make_unique<StoredTable<BuildLevelCfg>>();
}

template <std::size_t... I>
std::array<TableKind, sizeof...(I)> kindsOf(std::index_sequence<I...>) {
    // The pack expands in order, so KINDS[i] belongs to UPGRADE_TABLES[i]; buildLevel relies on
    // that.
    return {TableKind(UPGRADE_TABLES[I].name, createLevels)...};
}

/// These tables share one kind of row, so they are told apart by their place in UPGRADE_TABLES.
const auto KINDS = kindsOf(std::make_index_sequence<std::size(UPGRADE_TABLES)>());

}  // namespace

const BuildLevelCfg* buildLevel(Int64 type, Int64 level) {
    const UpgradeTable* found = findBy(UPGRADE_TABLES, &UpgradeTable::type, type);
    if (!found) return nullptr;
    // The position of the entry counts, not the type: type 21 follows 1 to 17 and so has index 17.
    const TableKind& kind = KINDS[static_cast<std::size_t>(found - UPGRADE_TABLES)];
    // The cast holds because every entry of KINDS creates its table with createLevels.
    return static_cast<const Table<BuildLevelCfg>&>(tables().get(kind)).find(level);
}

String buildingName(Int64 slot, Int64 type) {
    // A mine type without a row falls through to the name of the slot.
    if (auto* kind = row<JianZhuLeiXingCfg>(type); kind && isMine(type)) return kind->name;
    auto* place = row<JianZhuCfg>(slot);
    return place ? place->name : "";
}

}  // namespace ovri
