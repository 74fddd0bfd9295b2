#include "ovri/module/mainModule/view/SkillsAlert.h"

#include "ovri/manager/CommanderManager.h"
#include "ovri/module/commanderModule/SkillUseData.h"
#include "ovri/module/common/alerts/Window.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/mainModule/view/JieSuoSkillCell.h"
#include "ovri/module/screens.h"
#include "ovri/util/UIEffects.h"

namespace ovri {
namespace {

constexpr Size BOX{415, 180};
constexpr double RAISED = 180, DIM = 150;

void onClickSkillFun(Int64 skillId) {
    close("SkillUseMod");
    open("SkillUseMod", SkillUseData{skillId});
}

}  // namespace

SkillsAlert::SkillsAlert(const Options& options) : Node(options) {
    const auto centre = put<Node>(*this, {.x = display::cx(), .y = display::cy() + RAISED});
    addBackdrop(centre, {.dim = DIM, .touched = [this] {
                             if (_touched) _touched();
                         }});
    const auto box = putTipsBackground(centre, BOX);
    box->setTouchEnabled(true);
    put<Text>(box, {.text = getLang("commander_10029"),
                    .style = Text::NAME,
                    .size = 22,
                    .align = Align::Centre,
                    .x = BOX.width / 2,
                    .fromTop = 22});
    putDivider(box, 41);

    const auto& commander = the<CommanderManager>();
    const std::vector<Int64> ids = commander.getZhuDongSkillIdArr();
    const double step = BOX.width / static_cast<double>(ids.size() + 1) + 35;
    for (double x = step - 70; const Int64 id : ids) {
        put<JieSuoSkillCell>(box, {.name = join("skill", id), .x = x, .fromTop = 94, .click = onClickSkillFun})
            ->updateCellInfo(id, commander.getSkillCfg(id)->name);
        x += step;
    }
}

}  // namespace ovri
