/*
 * Lists the invitations that the WorldManager holds. The window stores none itself: the source
 * asks again at each reload, so the handlers for server messages need only reload. Following takes
 * two steps, as the row sends a request and an InvitationLook event then brings the outcome to
 * follow.
 */
#include "ovri/module/inviteModule/BeInvitedModule.h"

#include "ovri/core/addEvents.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/manager/invitations.h"
#include "ovri/module/common/HelpButton.h"
#include "ovri/module/common/layout/kit.h"

namespace ovri {

void BeInvitedModule::registerAll() {
    // These messages can come while the player is scrolling, so the list keeps its place.
    addEvents<TeamInviteInfoRsp, TeamInviteNotify, TeamInviteDelNotify>(*this, [this] { _list->reload(Keep::Place); });
    addEvent<TeamInviteClearRsp>([this] { close(); });
    addEvent(InvitationLook::EVENT, [this](const InvitationLook& look) { follow(look); });
}

void BeInvitedModule::initUI() {
    setTitle(getLang("world_invite_title"));
    const auto clear = [] { the<WorldManager>().reqTeamInviteClear(); };
    const auto footer = body().footer({.buttons = {redKey("clear", getLang("world_invite_clear"), clear)}});
    put<HelpButton>(footer->buttons(), {.help = getLang("world_be_invited_tips"), .boxWidth = 520});
    footer->setNotes({getLang("world_be_invited_tips_1")});
    _list = put<ListOf<BeInvitedCell, InvitePlayerInfo>>(body(), {.empty = getLang("world_be_invited_none")});
    _list->source = [] { return the<WorldManager>().getInviteList(); };
}

void BeInvitedModule::doLoad(const LoadData&) {
    // Shows what is already known at once; the reply to the request below reloads the list.
    _list->reload();
    the<WorldManager>().reqTeamInviteInfo();
    close("ChatMod");
}

// For a removed invitation the status picks the message, so 2 gives "world_invite_invalid_2", and
// the window stays open for the others. Otherwise the scene changes to the target and the window
// closes.
void BeInvitedModule::follow(const InvitationLook& look) {
    if (look.removed) {
        showKey(join("world_invite_invalid_", look.status));
        _list->reload(Keep::Place);
        return;
    }
    the<WorldManager>().changeScene(SceneId::World, WorldUtil::numToTile(static_cast<int>(look.minePos)));
    close();
}

SCREEN(BeInvitedModule)

}  // namespace ovri
