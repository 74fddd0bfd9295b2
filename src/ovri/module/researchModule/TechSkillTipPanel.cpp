#include "ovri/module/researchModule/TechSkillTipPanel.h"

#include "ovri/data/SkillTables.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/ResearchManager.h"
#include "ovri/module/common/Popup.h"
#include "ovri/module/common/layout/Text.h"
#include "ovri/module/common/layout/WorkTime.h"
#include "ovri/module/common/view/CostRows.h"
#include "ovri/module/common/view/SkillCell.h"
#include "ovri/module/language.h"

namespace ovri {
namespace {

/// With the institute level that unlocks the technology at all, if that is higher.
Cost costOf(const YJSjinengxiaohaoCfg& next) {
    Cost cost = next;
    if (auto* technology = row<YJSjinengCfg>(next.skill))
        cost.lv_yjs = std::max<Int64>(cost.lv_yjs, technology->lv_kaiqi);
    return cost;
}

}  // namespace

Ref<Node> showTechTip(Int64 skillId, int level) {
    constexpr double WIDTH = 600, HEAD = 140, MARGIN = 15;
    auto* skill = row<SkillCfg>(skillId);
    if (!skill) return nullptr;
    const auto& research = the<ResearchManager>();
    auto* next = research.getTechCostCfg(skillId, level + 1);

    auto lower = make<Node>();
    auto costs = put<CostRows>(lower, {.x = MARGIN, .width = WIDTH - 2 * MARGIN});
    const std::optional<Cost> cost = next ? std::optional(costOf(*next)) : std::nullopt;
    costs->setData(cost ? &*cost : nullptr);
    const double lowerHeight = MARGIN + (next ? costs->getHeight() : 40);
    auto box =
        showPopup("ResearchMod",
                  {.closeButton = false, .width = WIDTH, .height = HEAD + lowerHeight, .outside = Outside::Closes});
    lower->setPosition({0, lowerHeight});
    box->add(lower);
    box->addEvent(EventName::CLOSE_COSTPANEL_ALERT, [shown = box.get()] { shown->close(); });

    put<SkillCell>(box, {.showLv = false, .tap = SkillCell::Tap::Nothing, .x = 70, .fromTop = 72})
        ->setItemDatas(skillId);
    put<Text>(box, {.text = join(skill->name, " ", getLang("common_role_level", level)),
                    .style = Text::GOLD,
                    .x = 135,
                    .fromTop = 40,
                    .width = 250});
    put<Text>(box, {.text = skill->dec, .x = 135, .fromTop = 74, .width = 440});
    if (level > 0) put<Text>(box, {.text = effectText(*skill, level), .x = 135, .fromTop = 104, .width = 440});
    if (next) {
        put<WorkTime>(box, {.x = WIDTH - 25, .fromTop = 40, .anchor = CENTER_RIGHT})
            ->show(research.getNeedTime(next->time, next->lv));
    } else {
        put<Text>(
            box,
            {.text = getLang("research_max"), .style = Text::GOOD, .align = Align::Centre, .x = WIDTH / 2, .y = 38});
    }
    return box;
}

}  // namespace ovri
