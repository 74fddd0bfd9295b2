/*
 * Lists the prizes of one war, the one whose table row the opening data names. PRIZES supplies the
 * captions and how many items to show, the war's row supplies the items, and the two are matched
 * by their order. Without a valid row the window closes before anything is built.
 */
#include "ovri/module/mainModule/WarCenterRewardModule.h"

#include "ovri/data/WarTables.h"
#include "ovri/module/TabData.h"
#include "ovri/module/common/layout/Vista.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/language.h"
#include "ovri/module/mainModule/view/WarCenterRewardCell.h"

namespace ovri {
namespace {

struct Prize {
    int war;
    const char *title, *description;
    std::size_t items;  // how many of its group are shown
};

constexpr Prize PRIZES[] = {
    {1, "warCenter_1014", "warCenter_1024", 3}, {1, "warCenter_1015", "warCenter_1032", 2},
    {1, "warCenter_1016", "warCenter_1023", 0}, {2, "warCenter_1017", "warCenter_1033", 4},
    {2, "warCenter_1018", "warCenter_1034", 3}, {2, "warCenter_1019", "warCenter_1023", 0},
    {3, "warCenter_1020", "warCenter_1025", 3}, {4, "warCenter_1029", "warCenter_1030", 3},
    {5, "warCenter_1035", "warCenter_1036", 3}, {5, "warCenter_1037", "warCenter_1038", 2},
    {5, "warCenter_1039", "warCenter_1040", 0},
};

}  // namespace

void WarCenterRewardModule::doLoad(const LoadData& data) {
    const auto* wanted = data.as<TabData>();
    const auto* war = wanted ? row<ZhanZhengCfg>(wanted->index) : nullptr;
    if (!war) return close();

    setTitle(getLang("warCenter_1031"));
    const auto column = put<Column>(body(), {.x = body().width() / 2, .fromTop = 6});
    for (std::size_t group = 0; const Prize& prize : PRIZES) {
        if (prize.war != war->id) continue;
        std::span<const Int64> items;
        // Groups are counted among this war's prizes alone: the three of war 5 take groups 0, 1
        // and 2. A prize that shows 0 items still uses up its group, and one beyond the last group
        // gets a cell without items.
        if (group < war->reward.size()) items = war->reward[group++];
        // first() must not be asked for more than the span holds, so a group of 2 shows 2 where 3
        // are wanted.
        column->add(make<WarCenterRewardCell>(getLang(prize.title), getLang(prize.description),
                                              items.first(std::min(prize.items, items.size()))));
    }
    Vista::putAbove(*column, "parade");
}

SCREEN(WarCenterRewardModule)

}  // namespace ovri
