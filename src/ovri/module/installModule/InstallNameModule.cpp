#include "ovri/module/installModule/InstallNameModule.h"

#include "ovri/data/GameDef.h"
#include "ovri/manager/BagManager.h"
#include "ovri/manager/InstallManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/common/roleName.h"
#include "ovri/module/language.h"
#include "ovri/net/Proto/Player.h"
#include "ovri/util/Lexicon.h"
#include "widgets/TextEntry.h"

namespace ovri {

void InstallNameModule::registerAll() {
    addEvent<RenameRsp>([this] {
        showKey("install_1005");
        close();
    });
}

void InstallNameModule::doLoad(const LoadData&) {
    Column& column = popup({.title = getLang("install_1001"), .width = 500}).column();
    auto form = put<Section>(column, {.gap = 14, .width = column.width()});
    put<Text>(form, {.text = getLang("install_1002")});
    auto entry = put<TextEntry>(form, {.name = "name",
                                       .placeholder = getLang("install_1003"),
                                       .size = 22,
                                       .align = Align::Centre,
                                       .width = form->innerWidth(),
                                       .height = 56,
                                       .clean = typedRoleName});
    put<ButtonRow>(
        column,
        {.buttons = {redKey("cancel", getLang("common_cancel"), [this] { close(); }),
                     goldKey("sure", getLang("install_person_sure"), [this, entry] { confirm(entry->getText()); })}});
}

void InstallNameModule::confirm(const String& name) {
    if (name.empty()) return showKey("guide_10");
    if (!Lexicon::isLegal(name)) return showKey("guide_9");

    const BagManager& bag = the<BagManager>();
    const auto owns = [&](Int64 card) { return bag.getBaseItemAmount(card) > 0; };
    const auto* newPlayerCard = bag.getItemConfig(GameDef::ITEM_NEWPLAYER);
    const bool isOutgrown = newPlayerCard && the<RoleManager>().getLevel() > newPlayerCard->lv_2;
    // The new player's card goes first while it serves. Later it fetches no more than the server's refusal.
    const bool paysWithIt = owns(GameDef::ITEM_NEWPLAYER) && !(isOutgrown && owns(InstallManager::RENAME_ITEM));
    the<InstallManager>().renameReq(name, paysWithIt ? InstallManager::NEW_PLAYER_CARD : InstallManager::RENAME_CARD);
    if (paysWithIt && isOutgrown) close();  // no RenameRsp may come
}

SCREEN(InstallNameModule)

}  // namespace ovri
