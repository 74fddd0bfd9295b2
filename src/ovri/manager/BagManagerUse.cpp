// The half of BagManager that decides what using an item means.

#include "ovri/data/GameDef.h"
#include "ovri/manager/BagManager.h"
#include "ovri/manager/BuildManager.h"
#include "ovri/manager/InstallManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/ScreenTarget.h"
#include "ovri/module/alert.h"
#include "ovri/module/language.h"
#include "ovri/module/screens.h"

namespace ovri {
namespace {

// The level lv_2 itself still counts: with lv_2 at 10, a role of level 10 gets the dialog and one
// of level 11 the refusal.
void useNewPlayerCard(const DaoJbiaoCfg& card) {
    if (the<RoleManager>().getLevel() <= card.lv_2) return open("InstallNameMod");
    // The card has run out, and the server's refusal says so.
    the<InstallManager>().renameReq("2333", InstallManager::NEW_PLAYER_CARD);
}

void openScreenOf(const DaoJbiaoCfg& item) {
    const auto target = ScreenTarget::parse(item.model);
    if (!target) return;
    // Counted from 0, so this is the third number. Except for a skill chip it is a building type,
    // and the screen opens only if such a building stands; otherwise the player gets a message.
    const auto third = numberAt(item.model, 2);
    const bool namesBuilding = third && item.itemType != DaoJbiaoCfg::Kind::SkillChip;
    if (namesBuilding && !the<BuildManager>().getTaskBuildObjByType(*third)) return showKey("task_1036");
    target->open({{"param1", third}, {"itemId", item.id}});
}

}  // namespace

// The two special ids come before the kinds, and both before the ordinary case. Only useOrdinary()
// checks the item's level, so the items caught earlier are not held back by it here.
void BagManager::toUseItem(const ItemData& stack) {
    auto* item = getItemConfig(stack.itemId);
    if (!item) return;
    if (item->id == GameDef::ITEM_MIGRATE_TEAM) return useLegionRelocation(stack);
    if (item->id == GameDef::ITEM_NEWPLAYER) return useNewPlayerCard(*item);
    if (item->itemType == DaoJbiaoCfg::Kind::Choice) return open("ChooseItemMod", stack);
    if (item->itemType == DaoJbiaoCfg::Kind::RedPacket) return open("GiveRedPacketsMod", stack);
    useOrdinary(*item, stack);
}

void BagManager::useLegionRelocation(const ItemData& stack) {
    if (the<RoleManager>().isInGroup()) {
        // The callback keeps a copy of the stack, since the bag may change before the player
        // answers. toRequestUseItems() then checks whether it is still there.
        showAlert({.type = AlertType::USE_ITEMS_TIPS_ALERT, .text = getLang("bag_1003", getItemName(stack.itemId))},
                  [stack] { the<BagManager>().toRequestUseItems(stack); });
    } else {
        showAlert({.type = "BagCell.doUse.migrate1", .text = getLang("bag_1002"), .today = true},
                  [] { open("CreateTeamMod"); });
    }
}

void BagManager::useOrdinary(const DaoJbiaoCfg& item, const ItemData& stack) {
    // Tested before the kind of use, so a level that is too low also keeps an item's screen
    // closed.
    if (item.lv > the<RoleManager>().getLevel()) return showKey("common_10030", item.lv);
    if (item.use == DaoJbiaoCfg::Use::OpensScreen) return openScreenOf(item);
    if (item.use != DaoJbiaoCfg::Use::InPlace) return;
    if (item.confirm != 1) return toRequestUseItems(stack);
    showAlert({.type = AlertType::USE_ITEMS_TIPS_ALERT,
               .text = getLang("bag_useItems_alertTips", getItemName(item.id)),
               .today = true},
              [stack] { the<BagManager>().toRequestUseItems(stack); });
}

// Goes by the stack as it is now: the dialog for several gets the present count, not the one from
// when the player tapped. A single piece, or an item without batch use, is used at once.
void BagManager::toRequestUseItems(const ItemData& stack) {
    auto* held = current(stack);
    auto* item = getItemConfig(stack.itemId);
    if (!held || !item) return;
    if (held->count > 1 && item->batch_use == 1) return open("BatchUsrItemsMod", *held);
    reqUsingItems(BASE_BAG, held->pos, 1);
}

}  // namespace ovri
