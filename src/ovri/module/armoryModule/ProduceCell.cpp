/*
 * Shows the recipes of one line as a two-column grid of cards and turns a press on a card into a
 * request for the order dialog. The panel's closures supply the recipes and make the cards. A card
 * builds its widgets once, and show then fills them and keeps the unit id, which the key's handler
 * sends along with the building of the line. The same card can therefore be shown again with
 * another recipe.
 */
#include "ovri/module/armoryModule/ProduceCell.h"

#include "ovri/event/EventName.h"
#include "ovri/manager/ArmoryManager.h"
#include "ovri/module/armoryModule/FactoryData.h"
#include "ovri/module/common/itemTitle.h"
#include "ovri/module/common/view/ItemCell.h"
#include "ovri/module/screens.h"

namespace ovri {

ProduceCell::ProduceCell(const ProductionLine& line) : _line(line) {
    setSize({306, 176});
    put<Section>(*this, {.x = width() / 2, .fromTop = 0, .width = width(), .height = height()});
    _icon = put<ItemCell>(*this, {.isNum = false, .x = 56, .y = 120});
    _name = put<Text>(*this, {.style = Text::NAME, .x = 108, .y = 148, .width = 186});
    _owned = put<Text>(*this, {.x = 108, .y = 120, .width = 186});
    _time = put<WorkTime>(*this, {.x = 108, .y = 92});
    _conditions = put<Text>(
        *this,
        {.style = Text::BAD, .align = Align::Centre, .wrap = true, .x = 153, .y = 56, .width = 280, .height = 48});
    _key = put<UIPushButton>(*this, blueKey("produce", getLang(line.isRefit() ? "repack_repack" : "armory_produce"),
                                            [this] { onProduceClicked(); }));
    _key->setPosition({width() / 2, 40});
}

void ProduceCell::show(const UnitRecipe* recipe) {
    const auto& armory = the<ArmoryManager>();
    _unitId = recipe->id;
    _icon->setItemDatas(_unitId);
    _name->setText(itemTitle(_unitId), itemColour(_unitId));
    // A recipe that uses up weapons shows the stock of its first input; one that uses none shows
    // the stock of the unit itself.
    _owned->setText(recipe->weapon_cost.empty() ? getLang("armory_own", armory.owned(_unitId))
                                                : getLang("repack_own", armory.owned(recipe->weapon_cost[0][0])));
    _time->show(static_cast<double>(_line.secondsEach(*recipe)));
    _conditions->setText(_line.unmetConditions(*recipe, _line.isRefit() ? "" : "armory_condition2"));
    // Reads back the text set just above, so the conditions must come first: an empty text shows
    // the key, and an unmet condition takes its place.
    _key->setVisible(_conditions->text().empty());
}

void ProduceCell::onProduceClicked() const {
    dispatchEvent(_line.isRefit() ? EventName::REPACK_TO_SELECT_CELL : EventName::ARMORY_TO_SELECT_CELL);
    open(_line.isRefit() ? "RepackProduceMod" : "ArmoryProduceMod", FactoryOrderData{_line.buildId, _unitId});
}

ProducePanel::ProducePanel(const Options& options)
    : GridOf({.columns = 2, .width = options.width, .height = options.height}) {
    // Both closures hold a copy of the line, because they run after the constructor's options may
    // be gone.
    makeCell = [line = options.line] { return make<ProduceCell>(line); };
    source = [line = options.line] { return line.isRefit() ? refitRecipes() : line.recipes(); };
}

}  // namespace ovri
