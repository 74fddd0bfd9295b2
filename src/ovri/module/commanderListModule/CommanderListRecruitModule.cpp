/*
 * Shows a general at level 1 and quality 1 with his skills and costs, and sends the request that
 * recruits him. doLoad builds the popup from top to bottom, and putCosts() both draws the costs
 * and tells whether the bag covers them. That answer decides the look of the button, so the costs
 * come before it.
 */
#include "ovri/module/commanderListModule/CommanderListRecruitModule.h"

#include "ovri/core/requestOnce.h"
#include "ovri/data/SkillTables.h"
#include "ovri/manager/BagManager.h"
#include "ovri/manager/CommanderListManager.h"
#include "ovri/module/commanderListModule/GeneralAttributeGrid.h"
#include "ovri/module/commanderListModule/GeneralData.h"
#include "ovri/module/commanderListModule/GeneralPortrait.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/common/view/ItemCell.h"
#include "ovri/util/NumberFormat.h"

namespace ovri {
namespace {

constexpr double WIDTH = Popup::INNER_WIDTH;
constexpr double SKILL_HEIGHT = 96, COST_ICON = 72;
constexpr Colour SHORT{255, 79, 79};

void putHeader(Column& column, const JunguanCfg& general) {
    const auto header = put<Node>(column, {.width = WIDTH, .height = 182});
    put<GeneralPortrait>(header, {.x = 96, .y = 91})->show(general, 1, 1);
    put<UIRichText>(
        header,
        {.text = general.mingyan, .size = 18, .space = 9, .x = 210, .fromTop = 44, .width = 305, .anchor = TOP_LEFT});
    put<Text>(header,
              {.text = "------" + general.time, .style = Text::MUTED, .align = Align::Right, .x = 515, .y = 50});
}

void putSkills(Column& column, Int64 generalId) {
    const auto list = put<Column>(column, {.gap = 2});
    for (const GeneralSkill& slot : the<CommanderListManager>().getSkillList(generalId)) {
        // A slot whose skill has no row in the table is left out.
        if (const auto* skill = row<SkillCfg>(slot.id)) {
            put<ListRow>(list, {.icon = skill->iconPath(),
                                .title = skill->name,
                                .detail = skill->dec,
                                .width = WIDTH,
                                .height = SKILL_HEIGHT});
        }
    }
}

/// Whether the player has all of it.
bool putCosts(Column& column, const IdAmounts& costs) {
    const auto line = put<Node>(column, {.width = WIDTH, .height = COST_ICON + 26});
    const double pitch = costs.size() == 2 ? 140 : 120;
    // Centres the row: x is the middle of the first cell. Two costs stand 70 to the left and right
    // of the centre, three stand at -120, 0 and 120, and a single one stands in the middle.
    // std::ssize is signed, so an empty list gives -1 here and not a huge number; the loop then
    // draws nothing and the result is true.
    double x = (WIDTH - pitch * static_cast<double>(std::ssize(costs) - 1)) / 2;
    bool isCovered = true;
    for (const auto& [itemId, needed] : costs) {
        const Int64 owned = the<BagManager>().getBaseItemAmount(itemId);
        // One shortage keeps this false, but the loop goes on so that the other costs are drawn
        // too. Owning exactly the needed amount is enough.
        isCovered = isCovered && owned >= needed;
        put<ItemCell>(line, {.isNum = false, .size = COST_ICON, .x = x, .fromTop = COST_ICON / 2})
            ->setItemDatas(itemId);
        put<Text>(line,
                  {.text = shortNumber(static_cast<double>(owned)) + "/" + shortNumber(static_cast<double>(needed)),
                   .style = {.colour = owned >= needed ? WHITE : SHORT},
                   .align = Align::Centre,
                   .x = x,
                   .y = 11,
                   .width = pitch - 6});
        x += pitch;
    }
    return isCovered;
}

}  // namespace

void CommanderListRecruitModule::registerAll() {
    // The list window hears the same reply, and it is the one that presents the new general.
    addEvent<GeneralRecruitRsp>([this] { close(); });
}

void CommanderListRecruitModule::doLoad(const LoadData& data) {
    const auto* wanted = data.as<GeneralRef>();
    // Opened without a GeneralRef, it asks for id 0. If the manager finds no general, the window
    // closes before anything is built.
    const auto general = the<CommanderListManager>().getCommanderDetailInfo(wanted ? wanted->id : 0);
    if (!general) return close();
    Column& column = popup({.title = getLang("commanderList_recruitTitle")}).column();
    putHeader(column, *general);
    put<GeneralAttributeGrid>(column, {.width = WIDTH})->show(general->id, 1, 1);
    putSkills(column, general->id);
    const bool isCovered = putCosts(column, general->xiaohao);
    // The id is copied into the lambda, which runs on a tap, when the locals of doLoad are gone.
    const auto recruit = [id = static_cast<UInt32>(general->id)] {
        requestOnce<GeneralRecruitRsp>(GeneralRecruitReq{id});
    };
    // Grey if jihuo is not set, even when all costs are covered.
    put<UIPushButton>(column, goldKey("sure", getLang("commanderList_1004"), recruit))
        ->setGray(!general->jihuo || !isCovered);
}

SCREEN(CommanderListRecruitModule)

}  // namespace ovri
