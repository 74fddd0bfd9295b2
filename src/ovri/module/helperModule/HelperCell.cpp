#include "ovri/module/helperModule/HelperCell.h"

#include "ovri/manager/BagManager.h"
#include "ovri/manager/ChapterManager.h"
#include "ovri/manager/StoreManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/module/ScreenTarget.h"
#include "ovri/module/alert.h"
#include "ovri/module/common/layout/Price.h"
#include "ovri/module/language.h"
#include "ovri/module/screens.h"

namespace ovri {
namespace {

constexpr Size CELL{561, 110};
constexpr double NOT_DUE = 80;  // the price of what the player owns, and may use for nothing
constexpr std::string_view WORLD_MAP = "999999";

Int64 priceOf(Int64 itemId) {
    auto* good = the<StoreManager>().getShopConfig(itemId);
    return good ? good->price : 0;
}

void go(const String& target) {
    if (target == WORLD_MAP) {
        the<WorldManager>().changeScene(SceneId::World);
    } else if (const auto screen = ScreenTarget::parse(target)) {
        // The map of stages would show the first chapter, which has nothing left for who has passed it.
        const bool isOver = ScreenName(screen->id).name == "BattleMod" && the<ChapterManager>().isFirstChapterPass();
        isOver ? open("ChapterMod") : screen->open();
    }
    close("HelperMod");
}

void use(const DaoJbiaoCfg& item) {
    auto& bag = the<BagManager>();
    if (item.use == DaoJbiaoCfg::Use::OpensScreen) {
        if (const auto screen = ScreenTarget::parse(item.model)) screen->open({{"itemId", item.id}});
        close("HelperMod");
    } else if (auto* stack = bag.getItemData(item.id)) {
        bag.reqUsingItems(BagManager::BASE_BAG, stack->pos, 1);
    }
}

void useOrBuy(Int64 itemId) {
    const auto& bag = the<BagManager>();
    auto* item = bag.getItemConfig(itemId);
    if (!item) return;
    if (bag.getBaseItemAmount(itemId) > 0) return use(*item);
    showAlert({.type = "HelperCell:onClickHandler",
               .text = getLang("common_10021", priceOf(itemId), bag.getItemName(itemId)),
               .today = true},
              [itemId] { the<StoreManager>().reqBuyItems(itemId, 1, StoreManager::Use::AtOnce); });
}

std::optional<UIPushButton::Options> goKey(const String& target) {
    if (target.empty()) return {};
    return goldKey("go", getLang("bag_btn_goto"), [target] { go(target); });
}

}  // namespace

HelperCell::HelperCell(Int64 itemId)
    : ListRow({.button = blueKey("use", getLang("task_1019"), [itemId] { useOrBuy(itemId); }),
               .width = CELL.width,
               .height = CELL.height}) {
    _price = putAside<Price>({.amount = priceOf(itemId)});
    showItem(itemId);

    showOwned(itemId);
    addEvent<BagChangeNotify>([this, itemId] { showOwned(itemId); });
}

HelperCell::HelperCell(const String& way, const String& target)
    : ListRow({.well = false, .button = goKey(target), .width = CELL.width, .height = CELL.height}) {
    put<Text>(*this, {.text = way, .style = Text::NAME, .size = 24, .x = 30, .y = CELL.height / 2, .width = 350});
}

void HelperCell::showOwned(Int64 itemId) {
    const Int64 owned = the<BagManager>().getBaseItemAmount(itemId);
    setNote(getLang("bag_itemsAmount_text", owned));
    _price->setOpacity(owned > 0 ? NOT_DUE : OPAQUE);
    setButton(owned > 0 ? BUTTON_YELLOW : BUTTON_BLUE, getLang(owned > 0 ? "bag_btn_useItem" : "task_1019"));
}

}  // namespace ovri
