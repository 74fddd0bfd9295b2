/*
 * Compares a general at his present quality with the next one, and sends the request for that
 * step. doLoad builds the layout once with its values blank, and showStep() fills them, first on
 * opening and again after each reply about this general. The present level and quality come from
 * the manager and not from the reply.
 */
#include "ovri/module/commanderListModule/QualUpSuccessModule.h"

#include "ovri/core/requestOnce.h"
#include "ovri/data/generalGrowth.h"
#include "ovri/manager/BagManager.h"
#include "ovri/manager/CommanderListManager.h"
#include "ovri/module/commanderListModule/GeneralAttributeGrid.h"
#include "ovri/module/commanderListModule/GeneralData.h"
#include "ovri/module/commanderListModule/GeneralPortrait.h"
#include "ovri/module/commanderListModule/growthViews.h"
#include "ovri/module/common/view/ItemCell.h"
#include "ovri/util/NumberFormat.h"

namespace ovri {
namespace {

constexpr Size COST_CELL{130, 108};
constexpr Colour ENOUGH{0, 255, 0}, SHORT{255, 0, 0};

void putCost(Node& costs, Int64 itemId, Int64 needed) {
    const Int64 owned = the<BagManager>().getBaseItemAmount(itemId);
    const auto cell = put<Node>(costs, {.width = COST_CELL.width, .height = COST_CELL.height});
    put<ItemCell>(cell, {.item = {itemId, needed}, .x = COST_CELL.width / 2, .fromTop = 40});
    // The text sets what is owned against what is needed. Equal amounts count as enough, so 50 of
    // 50 is green.
    put<Text>(cell, {.text = shortNumber(static_cast<double>(owned)) + "/" + shortNumber(static_cast<double>(needed)),
                     .style = {18, owned >= needed ? ENOUGH : SHORT},
                     .align = Align::Centre,
                     .x = COST_CELL.width / 2,
                     .y = 12});
}

}  // namespace

void QualUpSuccessModule::registerAll() {
    addEvent<GeneralUpQualRsp>([this](GeneralUpQualRsp& reply) { onRaised(reply); });
}

void QualUpSuccessModule::doLoad(const LoadData& data) {
    const auto* wanted = data.as<GeneralRef>();
    // Closes before the popup is built, since there is no general to show.
    if (!wanted) return close();
    _id = static_cast<UInt32>(wanted->id);

    Column& column = popup({.title = getLang("commanderList_1053")}).column();
    const auto pair = put<ButtonRow>(column, {.gap = 36});
    _before = put<GeneralPortrait>(pair, {});
    put<Picture>(pair, {.file = "image/commanderList/step_arrow.png"});
    _after = put<GeneralPortrait>(pair, {});
    const auto gains = put<Section>(column, {.align = Align::Left, .width = column.width()});
    _attributes = put<GeneralAttributeGrid>(gains, {.width = gains->innerWidth()});
    _bonus = put<Text>(gains, {});
    _skillCap = put<Text>(gains, {});
    _costs = put<ButtonRow>(column, {.gap = 0});
    put<UIPushButton>(column, goldKey("raise", getLang("commanderList_1054"),
                                      [this] { requestOnce<GeneralUpQualRsp>(GeneralUpQualReq{.id = _id}); }));
    showStep();
}

void QualUpSuccessModule::onRaised(const GeneralUpQualRsp& reply) {
    // Replies about another general leave this window alone.
    if (reply.id != _id) return;
    showStep();
    // showStep() closes the window when no further quality exists, so the effect plays just while
    // it is still loaded.
    if (isLoaded()) playGrowthEffect(*_after);
}

// Fills both portraits, the gains and the costs for the step from the current quality to the next.
void QualUpSuccessModule::showStep() {
    const auto* person = row<JunguanCfg>(_id);
    const GeneralInfo* general = the<CommanderListManager>().getUnitData(_id);
    // At quality 3 this looks for row 4. A missing row means that the top is reached, and a
    // general the manager does not have gives null too; both close the window before a view is
    // touched.
    const auto* next = general ? row<ShengPinCfg>(general->qual + 1) : nullptr;
    if (!person || !next) return close();
    _before->show(*person, general->lv, general->qual);
    _after->show(*person, general->lv, next->id);
    // Passing the next quality makes the grid write both values on each line.
    _attributes->show(_id, general->lv, general->qual, next->id);
    _bonus->setText(qualityBonusText(*person, next->id));
    _skillCap->setText(getLang("commanderList_1032", next->skill));
    // The cells of the last step must go first, or the new ones would be added beside them.
    _costs->removeChildren();
    for (const auto& [itemId, amount] : generalQualityCost(*person, next->id)) putCost(*_costs, itemId, amount);
}

SCREEN(QualUpSuccessModule)

}  // namespace ovri
