/*
 * Shows one recipe of a production line in one of three views: locked with its unmet conditions,
 * ready to activate, or ready to order. show() picks the view and the range of the picker, and
 * showCount() derives count, time and costs from the picker. Moving the picker leads through
 * onCountChosen() to showCount() again, and a change of resources repeats show() for the same
 * recipe. The order and activation keys act on _recipe, so show() must have run before they are
 * used.
 */
#include "ovri/module/common/view/OrderBlock.h"

#include "engine/format.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/ArmoryManager.h"
#include "ovri/manager/AudioManager.h"
#include "ovri/module/TabData.h"
#include "ovri/module/common/view/OwnNeed.h"
#include "ovri/module/screens.h"
#include "ovri/movie/BlendMovie.h"

namespace ovri {
namespace {

constexpr Int64 PRODUCE_SOUND = 3043;
constexpr double COST_ICON = 52;

/// Of one unit, in the order in which they are shown.
IdAmounts costsOf(const UnitRecipe& recipe) {
    using namespace GameDef;
    // Without a weapon cost the order is iron, petroleum, copper, silicon. With one, silicon moves
    // to the front and the first entry of weapon_cost comes last, which makes five.
    IdAmounts costs = {{ITEM_IRON, recipe.iron}, {ITEM_PETROLEUM, recipe.petroleum}, {ITEM_COPPER, recipe.copper}};
    if (recipe.weapon_cost.empty()) {
        costs.push_back({ITEM_SILICON, recipe.silicon});
    } else {
        costs.insert(costs.begin(), {ITEM_SILICON, recipe.silicon});
        costs.push_back(recipe.weapon_cost.front());
    }
    return costs;
}

}  // namespace

OrderBlock::OrderBlock(const ProductionLine& line, Size size) : _line(line) {
    setSize(size);
    put<Section>(*this, {.x = width() / 2, .y = height(), .height = height() - 6});
    _locked = put<Node>(*this, {.x = width() / 2, .y = height() / 2});
    put<Picture>(_locked, {.file = "image/armory/lock2.png", .y = 40});
    _conditions = put<Text>(
        _locked, {.style = Text::BAD, .size = 22, .align = Align::Centre, .wrap = true, .y = -10, .width = 560});
    putActivation();
    putControls();
    // Resources decide how many units can be paid, so the limits are worked out anew. _recipe is
    // null until the first show(), hence the test.
    addEvent(EventName::BASE_RESOURCE_CHANGE, [this] {
        if (_recipe) show(*_recipe);
    });
}

void OrderBlock::putActivation() {
    _activation = put<Node>(*this, {.x = width() / 2, .y = height() / 2 - 24});
    put<Text>(_activation,
              {.text = getLang("armory_canActivate"), .style = Text::NAME, .align = Align::Centre, .y = 70});
    const auto key =
        put<UIPushButton>(_activation, goldKey("activate", getLang("commanderList_1039"), [this] { onJiHuoClick(); }));
    const auto glow = put<BlendMovie>(_activation, {.frames = "Btn_unLock", .interval = 1.0 / 9, .blend = Blend::Add});
    glow->setScale(0.53, 0.9);
    glow->play();
}

void OrderBlock::putControls() {
    // The heights are laid out for LEAST_HEIGHT and stretch with the block: at 508, twice that,
    // the picker moves from 114 to 228.
    const double unit = height() / LEAST_HEIGHT;
    _controls = put<Node>(*this, {});
    _picker = put<AmountPicker>(
        _controls, {.x = width() / 2, .y = 114 * unit, .width = 570, .changed = [this] { onCountChosen(); }});
    _count = put<Text>(_controls, {.style = Text::NAME, .x = 36, .y = 48 * unit});
    _time = put<WorkTime>(_controls, {.x = 200, .y = 48 * unit});
    auto key =
        goldKey("produce", getLang(_line.isRefit() ? "repack_repack" : "armory_produce"), [this] { onSureClick(); });
    // onSureClick() plays the sound itself, and just for a line that produces.
    key.audioId = 0;
    key.x = 536;
    key.y = 48 * unit;
    _produceBtn = put<UIPushButton>(_controls, key);
}

// Keeps a pointer to the recipe, which must therefore outlive its use here. Recipes are told apart
// by address: another one drops the player's choice, the same one keeps it.
void OrderBlock::show(const UnitRecipe& recipe) {
    using enum ProductionLine::State;
    if (std::exchange(_recipe, &recipe) != &recipe) _chosen.reset();
    const auto state = _line.stateOf(recipe);
    _locked->setVisible(state == Locked);
    _activation->setVisible(state == CanActivate);
    _controls->setVisible(state == Ready);
    _conditions->setText(_line.unmetConditions(recipe));

    _most = _line.mostAtOnce(recipe);
    _produceBtn->setGray(_most == 0);
    // Without a choice the picker starts at the most. A choice of 8 with a most of 5 gives 5. The
    // inner max() matters when nothing can be paid: std::clamp needs a lower bound that is not
    // above the upper one, so a most of 0 gives 1.
    _picker->setRange(1, _most, std::clamp<Int64>(_chosen.value_or(_most), 1, std::max<Int64>(_most, 1)));
    showCount();
}

// Choosing the most is stored as no choice, so the count follows when the most grows. If 10 of 10
// were chosen and 14 become possible, show() offers 14; a choice of 4 stays 4.
void OrderBlock::onCountChosen() {
    _chosen = _picker->count();
    if (_chosen >= _most) _chosen.reset();
    showCount();
}

// Time and costs are those of one unit times the count. The cells share the width less 12 on each
// side: five costs in 600 lie 115.2 apart, the first centred at 69.6.
void OrderBlock::showCount() {
    const Int64 count = _picker->count();
    _count->setText(getLang("common_10035", count));
    _time->show(static_cast<double>(_line.secondsEach(*_recipe) * count));
    const IdAmounts costs = costsOf(*_recipe);
    const double pitch = (width() - 24) / static_cast<double>(costs.size());
    fillCells(
        _costs, costs,
        [&](int place) {
            return put<OwnNeed>(
                _controls, {.size = COST_ICON, .x = 12 + pitch * (place + 0.5), .y = 210 * height() / LEAST_HEIGHT});
        },
        [count](OwnNeed& cell, const IdAmount& cost) { cell.show(cost[0], cost[1] * count); });
}

void OrderBlock::onSureClick() const {
    if (!_line.isRefit()) playAudio(PRODUCE_SOUND);
    // The message appears when the order was accepted, and not for a refit.
    if (_line.order(_recipe->id, _picker->count()) && !_line.isRefit()) showKey("armory_produce_newProduce");
}

void OrderBlock::onJiHuoClick() const {
    // The screen of the new weapon opens just when the request returns true.
    if (the<ArmoryManager>().reqProducerActiveReq(static_cast<Int16>(_line.buildId), _recipe->id))
        open("NewWeaponMod", TabData{static_cast<int>(_recipe->id)});
}

}  // namespace ovri
