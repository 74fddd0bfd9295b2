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
    {YYHD_ROLE_LEVEL_ID, panel<class StepPanel>},

    {YYHD_POWER_RANK_ID, panel<class PowerRankPanel>},

    {YYHD_LIMIT_BUY_ID, panel<class LimitBuyPanel>},

    {YYHD_LUCK_DRAW_ID, panel<class LuckDrawPanel>},

    {YYHD_BATTLE_ID, panel<class CheckpointPanel>},

    {YYHD_GROWUP_ID, panel<class GrowthPlanPanel>},

    {YYHD_TEAM_LEVEL_ID, panel<class TeamLevelPanel>},

    {YYHD_FIGHTING_ID, panel<class StepPanel>},

    {YYHD_SHARE_GIFT_ID, panel<class ShareFortunesPanel>},

    {YYHD_HONG_BAO_ID, panel<class RedEnvelopesPanel>},

    {YYHD_MILITARY_DRAW_ID, panel<class MilitaryDrawPanel>},

    {YYHD_DAILY_DRAW_ID, panel<class DailyDrawPanel>},

    {YYHD_COPY_GAME_ID, panel<class CopyGamePanel>},

    {YYHD_VIP_CHEST_ID, panel<class VipChestPanel>},

    {YYHD_VIP_ZDY_ID, panel<class VipMobilizePanel>},

    {YYHD_TEAM_POWER_ID, panel<class TeamPowerPanel>},

    {YYHD_PARTS_EXPLORE_ID, panel<class PartsExplorePanel>},

    {YYHD_PARTS_EVOLVE_ID, panel<class PartsEvolvePanel>},

    {YYHD_QINLAO_ID, panel<class QinLaoPanel>},

    {YYHD_CHONGZHI_GIFT_ID, panel<class StepPanel>},

    {YYHD_TANBAO_ID, panel<class StepPanel>},

    {YYHD_KAIFU_CHARGE_ID, panel<class StepPanel>},

    {YYHD_HONGBAO_CHARGE, panel<class StepPanel>},
};

Ref<ActivityPanel> createPanel(Borrowed<Node> window, const ActState& activity) {
    const PanelRow* row = findBy(PANELS, &PanelRow::id, activity.id);
    return row && row->create ? row->create(window, activity) : nullptr;
}

}  // namespace ovri
