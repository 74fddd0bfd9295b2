#include "ovri/data/GameDef.h"
#include "ovri/module/activityModule/ActivityPanel.h"
#include "ovri/util/findBy.h"

namespace ovri {
namespace {

using namespace GameDef;

struct PanelRow {
    Int64 id;
    Ref<ActivityPanel> (*create)(Borrowed<Node> window, const ActState& activity);
};

}  // namespace

// An activity gets its panel as panel<class LuckDrawPanel>. That names the class of the namespace in which this stands.
constexpr PanelRow PANELS[] = {
    {YYHD_ROLE_LEVEL_ID, nullptr},

    {YYHD_POWER_RANK_ID, nullptr},

    {YYHD_LIMIT_BUY_ID, nullptr},

    {YYHD_LUCK_DRAW_ID, nullptr},

    {YYHD_BATTLE_ID, nullptr},

    {YYHD_GROWUP_ID, nullptr},

    {YYHD_TEAM_LEVEL_ID, nullptr},

    {YYHD_FIGHTING_ID, nullptr},

    {YYHD_SHARE_GIFT_ID, nullptr},

    {YYHD_HONG_BAO_ID, nullptr},

    {YYHD_MILITARY_DRAW_ID, nullptr},

    {YYHD_DAILY_DRAW_ID, nullptr},

    {YYHD_COPY_GAME_ID, nullptr},

    {YYHD_VIP_CHEST_ID, nullptr},

    {YYHD_VIP_ZDY_ID, nullptr},

    {YYHD_TEAM_POWER_ID, nullptr},

    {YYHD_PARTS_EXPLORE_ID, nullptr},

    {YYHD_PARTS_EVOLVE_ID, nullptr},

    {YYHD_QINLAO_ID, nullptr},

    {YYHD_CHONGZHI_GIFT_ID, nullptr},

    {YYHD_TANBAO_ID, nullptr},

    {YYHD_KAIFU_CHARGE_ID, nullptr},

    {YYHD_HONGBAO_CHARGE, nullptr},
};

Ref<ActivityPanel> createPanel(Borrowed<Node> window, const ActState& activity) {
    const PanelRow* row = findBy(PANELS, &PanelRow::id, activity.id);
    return row && row->create ? row->create(window, activity) : nullptr;
}

}  // namespace ovri
