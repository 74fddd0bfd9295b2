#include "ovri/module/installModule/InstallNameModule.h"

#include "ovri/data/GameDef.h"
#include "ovri/manager/BagManager.h"
#include "ovri/manager/InstallManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/language.h"
#include "ovri/net/Proto/Player.h"
#include "ovri/util/Lexicon.h"
#include "ovri/util/TextUtil.h"
#include "widgets/TextEntry.h"

namespace ovri {
namespace {

constexpr double HEAVIEST_NAME = 18;  // six Chinese characters or twelve letters

}  // namespace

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
    auto entry = put<TextEntry>(
        form, {.name = "name",
               .placeholder = getLang("install_1003"),
               .size = 22,
               .align = Align::Centre,
               .width = form->innerWidth(),
               .height = 56,
               .clean = [](const String& typed) { return cutName(Lexicon::delErrorChar(typed), HEAVIEST_NAME).text; }});
    put<ButtonRow>(
        column,
        {.buttons = {redKey("cancel", getLang("common_cancel"), [this] { close(); }),
                     goldKey("sure", getLang("install_person_sure"), [this, entry] { confirm(entry->getText()); })}});
}

void InstallNameModule::confirm(const String& name) {
    if (name.empty()) return showKey("guide_10");
    if (!Lexicon::isLegal(name)) return showKey("guide_9");

    const BagManager& bag = the<BagManager>();
    const bool hasNewPlayerCard = bag.getBaseItemAmount(GameDef::ITEM_NEWPLAYER) > 0;
    the<InstallManager>().renameReq(name,
                                    hasNewPlayerCard ? InstallManager::NEW_PLAYER_CARD : InstallManager::RENAME_CARD);
    // A card that the player has outgrown need not bring a new name, so the box waits for none.
    auto* card = bag.getItemConfig(GameDef::ITEM_NEWPLAYER);
    if (hasNewPlayerCard && card && the<RoleManager>().getLevel() > card->lv_2) close();
}

SCREEN(InstallNameModule)

}  // namespace ovri
