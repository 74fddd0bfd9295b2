/*
 * Lets a player choose how many of one recipe's item to order and shows what that many cost and
 * how long they take. doLoad finds the recipe, builds the widgets and ends with fitToStock, which
 * bounds the picker by what the stock can pay for and runs again on changes of the bag or the
 * player's attributes. Both the picker and fitToStock go through showAmount, so _num, the costs
 * and the total time stay in step. order then sends that _num.
 */
#include "ovri/event/EventName.h"
#include "ovri/manager/BagManager.h"
#include "ovri/manager/DiyManager.h"
#include "ovri/manager/VipManager.h"
#include "ovri/module/ModuleCfg.h"
#include "ovri/module/common/AmountPicker.h"
#include "ovri/module/common/Popup.h"
#include "ovri/module/common/layout/ListRow.h"
#include "ovri/module/common/layout/WorkTime.h"
#include "ovri/module/common/view/CostRows.h"
#include "ovri/module/diyModule/DiyGoodsData.h"
#include "ovri/module/language.h"
#include "ovri/net/Proto/Bag.h"
#include "ovri/net/Proto/Player.h"

namespace ovri {
namespace {

// The amounts are those for a single item of the recipe.
IdAmounts goodsFor(const ZhiZGCgongnengCfg& recipe) {
    IdAmounts goods;
    for (const Requirement& need : requirementsOf(recipe)) goods.push_back({need.id(), need.value});
    return goods;
}

}  // namespace

/// Asks how many items of a recipe to order.
class DiyGoodsModule : public PopupModule {
    void registerAll() override {
        addEvent(EventName::CLOSE_COSTPANEL_ALERT, [this] { close(); });
        addEvent<PlayerAttrNotify>([this] { fitToStock(); });
        addEvent<BagChangeNotify>([this] { fitToStock(); });
    }

    void doLoad(const LoadData& data) override {
        auto* asked = data.as<DiyGoodsData>();
        auto* recipe = asked ? the<DiyManager>().getItemConfigByID(asked->Id) : nullptr;
        // Data of another type, or an id with no recipe, closes the box before a widget is built.
        if (!recipe) return close();
        _recipe = recipe;
        _itemId = recipe->Id;
        _secondsEach = getRealNeedTime(recipe->time, Work::Production);

        auto& box = popup({.title = getLang("diy_goods_title"), .width = 600, .height = 600});
        auto item = put<ListRow>(box, {.x = 300, .fromTop = 115, .width = 570});
        item->showItem(_itemId);
        item->setNote(getLang("diy_itemsAmount_text", the<BagManager>().getBaseItemAmount(_itemId)));
        item->putUnder<WorkTime>()->show(_secondsEach);
        _costPanel = put<CostRows>(box, {.canScroll = true, .x = 15, .fromTop = 180, .width = 570, .height = 200});
        _picker = put<AmountPicker>(box, {.x = 300, .y = 170, .changed = [this](Int64 count) { showAmount(count); }});
        _amount = put<Text>(box, {.size = 20, .align = Align::Right, .x = 275, .y = 115});
        _total = put<WorkTime>(box, {.style = {20, COLOR_MILK_WHITE}, .x = 315, .y = 115});
        _sure = put<UIPushButton>(box, goldKey("sure", getLang("common_sure"), [this] { order(); }));
        _sure->setPosition({300, 52});
        // fitToStock reads _num, _recipe and the widgets made above, so it has to come last.
        _num = 1;
        fitToStock();
    }

    void fitToStock() {
        const Int64 most = affordable(goodsFor(*_recipe), DiyManager::LARGEST_ORDER);
        _costPanel->setData(_recipe);
        // With _num at 8 and stock for 5, the count becomes 5. With stock for none, most is 0, and
        // the inner max lifts the upper bound to 1, because std::clamp needs a lower bound that is
        // not above the upper one.
        _picker->setRange(1, most, std::clamp<Int64>(_num, 1, std::max<Int64>(most, 1)));
        _sure->setGray(most == 0);
        showAmount(_picker->count());
    }

    void showAmount(Int64 count) {
        _num = count;
        _costPanel->setNum(count);
        _amount->setText(getLang("common_amount", count));
        // _secondsEach is the time of one item: 90 seconds each and a count of 4 show 360.
        _total->show(_secondsEach * count);
    }

    void order() {
        // A refused order leaves the box open with the chosen amount.
        if (the<DiyManager>().diyGoods(_itemId, _num)) close();
    }

    Int64 _itemId = 0, _secondsEach = 0, _num = 1;
    const ZhiZGCgongnengCfg* _recipe = nullptr;
    Ref<CostRows> _costPanel;
    Ref<AmountPicker> _picker;
    Ref<UIPushButton> _sure;
    Ref<Text> _amount;
    Ref<WorkTime> _total;
};

SCREEN(DiyGoodsModule)

}  // namespace ovri
