/*
 * Asks for a count and places the order, for production and refit alike. doLoad resolves the
 * request to a recipe, completes the line and builds the popup. From then on a change in the
 * picker runs showCount, and the sure key hands line, recipe and count to the virtual onSureClick.
 * Refit keeps the plain order, while production may first offer the other factory.
 */
#include "ovri/manager/ArmoryManager.h"
#include "ovri/manager/BuildManager.h"
#include "ovri/module/ModuleCfg.h"
#include "ovri/module/alert.h"
#include "ovri/module/armoryModule/FactoryData.h"
#include "ovri/module/armoryModule/ProduceCell.h"
#include "ovri/module/common/AmountPicker.h"
#include "ovri/module/common/Popup.h"
#include "ovri/module/common/itemTitle.h"
#include "ovri/module/common/view/CostRows.h"
#include "ovri/module/common/view/UnitAttributes.h"
#include "ovri/module/screens.h"

namespace ovri {

/// Asks how many of one unit to order. It is opened with a FactoryOrderData.
class ProduceDialog : public PopupModule {
protected:
    // Set before loading, because doLoad asks isRefit to choose the recipe table; building and
    // category follow only once the recipe is known.
    explicit ProduceDialog(Work work) { _line.work = work; }

    virtual void onSureClick(const ProductionLine& line, const UnitRecipe& recipe, Int64 count) {
        // A refused order leaves the dialog open with the chosen count.
        if (line.order(recipe.id, count)) close();
    }

private:
    static constexpr Int64 LARGEST_ORDER = 100;
    static constexpr double COSTS_HEIGHT = 340;

    void doLoad(const LoadData& data) override {
        const auto* wanted = data.as<FactoryOrderData>();
        const auto* unit = wanted ? row<WuQiCfg>(wanted->weaponId) : nullptr;
        if (unit) _recipe = _line.isRefit() ? row<GZGCshengchanCfg>(unit->id) : productionRecipe(unit->id);
        // A missing request, an unknown unit and a unit without a recipe all end here, before any
        // widget is made.
        if (!unit || !_recipe) return close();
        _line = {_line.work, wanted->buildId, _recipe->type};

        Column& column =
            popup({.title = getLang(_line.isRefit() ? "repack_produce_title" : "armory_produce_title")}).column();
        const auto head = put<ListRow>(column, {.width = column.width()});
        head->showItem(unit->id);
        head->setDetail(getLang("armory_current_own", the<ArmoryManager>().owned(unit->id)));
        put<UnitAttributes>(column, {.unit = *unit});
        _costs = put<CostRows>(
            put<Node>(column, {.width = column.width(), .height = COSTS_HEIGHT}),
            {.gap = 30, .canScroll = true, .y = COSTS_HEIGHT, .width = column.width(), .height = COSTS_HEIGHT});
        _costs->setData(_recipe);
        const auto sums = put<ButtonRow>(column, {.width = column.width()});
        _count = put<Text>(sums, {.style = Text::NAME});
        _time = put<WorkTime>(sums, {});
        const Int64 most = unitsAffordable(*_recipe, LARGEST_ORDER);
        // The picker starts at its maximum, so confirming at once orders the most that is
        // affordable. If that is 0, the sure key is grey.
        _picker = put<AmountPicker>(column, {.max = most, .count = most, .changed = [this] { showCount(); }});
        put<UIPushButton>(column, goldKey("sure", getLang("common_10037"),
                                          [this] { onSureClick(_line, *_recipe, _picker->count()); }))
            ->setGray(most == 0);
        // Comes last, as it reads the picker and writes to the costs, the count and the time.
        showCount();
    }

    void showCount() {
        _costs->setNum(_picker->count());
        _count->setText(getLang("common_10035", _picker->count()));
        // The time is for the whole order: 3 units of 40 seconds each show 120.
        _time->show(static_cast<double>(_line.secondsEach(*_recipe) * _picker->count()));
    }

    ProductionLine _line;
    const UnitRecipe* _recipe = nullptr;
    Ref<CostRows> _costs;
    Ref<Text> _count;
    Ref<WorkTime> _time;
    Ref<AmountPicker> _picker;
};

class ArmoryProduceModule : public ProduceDialog {
public:
    ArmoryProduceModule() : ProduceDialog(Work::Production) {}

private:
    /// With a full queue it offers the neighbouring factory, if that can take the order.
    void onSureClick(const ProductionLine& line, const UnitRecipe& recipe, Int64 count) override {
        const auto& base = the<BuildManager>();
        // From factory 1 the other is factory 2; from any other building it is factory 1.
        const ProductionLine other{line.work, factoryOf(line.buildId == factoryOf(1) ? 2 : 1), line.category};
        // The offer needs a full queue here, room there and a sufficient level there. With lv_2 at
        // 10 and the other factory at level 9, the order goes to the line first chosen.
        if (!line.isFull() || other.isFull() || base.levelOf(other.buildId) < recipe.lv_2)
            return ProduceDialog::onSureClick(line, recipe, count);
        showAlert({.type = "ArmoryProduceCell:onProduceClicked",
                   .text = getLang("armory_change_to_produce", base.nameOf(other.buildId))},
                  [other, id = recipe.id, count] {
                      // The answer may come after the dialog has gone, so the callback holds
                      // copies instead of this, and closes the screen by its name.
                      if (other.order(id, count)) ovri::close("ArmoryProduceMod");
                  });
    }
};

class RepackProduceModule : public ProduceDialog {
public:
    RepackProduceModule() : ProduceDialog(Work::Refit) {}
};

SCREEN(ArmoryProduceModule)
SCREEN(RepackProduceModule)

}  // namespace ovri
