/*
 * Holds the wording and actions that both cards of a map object share. The functions keep no
 * state: each works from the record it is given and either returns a text or opens something.
 */
#include "ovri/module/wildInfoModule/placeActions.h"

#include "ovri/manager/RoleManager.h"
#include "ovri/module/chatModule/ChatModData.h"
#include "ovri/module/common/Popup.h"
#include "ovri/module/common/ShareMenu.h"
#include "ovri/module/language.h"
#include "ovri/module/mailModule/WriteMailData.h"
#include "ovri/module/screens.h"
#include "ovri/util/ChatTag.h"
#include "widgets/UIRichText.h"

namespace ovri {

String legionNameOf(const MapViewData& base) {
    return base.junTuan.empty() ? getLang("world_no_guild") : verbatim(base.junTuan);
}

// A rank without a table row gets the general word for none.
String rankNameOf(const MapViewData& base) {
    const JunXianCfg* rank = the<RoleManager>().getJunXianCfg(base.junXian);
    return rank ? rank->name : getLang("common_none");
}

void sharePlace(const MapPlace& place, Node& key) {
    constexpr double OVER_THE_CARD = 200;
    const ChatTag link{'t', {join(place.pos), place.info.name, join(place.info.lv)}};
    Node* card = key.parent();
    // Climbs to the root without stopping, so the outermost Popup wins. If there is none, the
    // key's own parent remains the card.
    for (Node* outer = card; outer; outer = outer->parent()) {
        if (dynamic_cast<Popup*>(outer)) card = outer;  // all of it gets dim
    }
    // The key may sit deeper than the card, so its centre goes through world coordinates into
    // those of the card, where the menu is added.
    const Point at = card->toLocal(key.worldBox().centre());
    put<ShareMenu>(*card, {.message = link.text(), .x = at.x, .y = at.y, .z = OVER_THE_CARD});
}

void chatWith(const MapObjectInfo& base) {
    open("ChatMod", ChatModData{ChatTab::TALK, base.playerId, base.name});
}

void writeTo(const MapObjectInfo& base) {
    open("WriteEMailMod", WriteMailData{base.name, getLang("world_hello")});
}

}  // namespace ovri
