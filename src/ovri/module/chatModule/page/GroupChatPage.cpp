/*
 * Shows the legion's records to a member and an invitation to anyone else. showMembership()
 * switches between the two: doLoad() calls it once the list and the plate exist, and the events
 * registered here call it again when the player leaves, founds or joins a legion.
 */
#include "ovri/module/chatModule/page/GroupChatPage.h"

#include "ovri/event/EventName.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/chatModule/ChatModData.h"
#include "ovri/module/common/layout/Text.h"
#include "ovri/module/common/layout/keys.h"
#include "ovri/module/common/manager/ModuleOpenCheckManager.h"
#include "ovri/net/Proto/Corps.h"

namespace ovri {
namespace {

bool isMember() {
    return the<RoleManager>().isInGroup();
}

}  // namespace

GroupChatPage::GroupChatPage(Borrowed<Node> container) : BaseChatPage(container, ChatTab::LEGION) {}

void GroupChatPage::registerAll() {
    addEvent(ChatManager::ADDED.of(ChatTab::LEGION), [this](const ChatRecord& record) {
        // Without a legion the list stays empty behind the invitation, so a late record is
        // dropped.
        if (isMember()) onUpdateChatList(record);
    });
    // Leaving and being kicked out pass false outright; the events below ask RoleManager, because
    // an application that was sent is not yet a membership.
    addEvent<CorpsQuitRsp>([this] { showMembership(false); });
    addEvent<CorpsKickoutNotify>([this] { showMembership(false); });
    addEvent<CorpsCreateRsp>([this] { showMembership(isMember()); });
    addEvent<CorpsApplyJoinRsp>([this] { showMembership(isMember()); });
    // An application may be accepted at any time.
    addEvent(EventName::TEAM_CHANGE, [this] { nextFrame("membership", [this] { showMembership(isMember()); }); });
}

void GroupChatPage::doLoad(const LoadData&) {
    createListView();
    constexpr Size PLATE{420, 170};
    _invitation = put<Picture>(_root, {.file = "#common/bg3.png",
                                       .insets = CELL_SCALE9_2,
                                       .x = display::cx(),
                                       .y = listArea().centre().y,
                                       .width = PLATE.width,
                                       .height = PLATE.height});
    put<Text>(
        _invitation,
        {.text = "你暂未加入军团,快去加入吧", .size = 22, .align = Align::Centre, .x = PLATE.width / 2, .y = 124});
    put<UIPushButton>(_invitation, goldKey("join", "加入军团", [] { the<ModuleOpenCheckManager>().checkTeamMod(); }))
        ->setPosition({PLATE.width / 2, 54});
    showMembership(isMember());
}

// Needs the plate that doLoad() makes. Without membership the list is emptied too, so that nothing
// of the old legion shows behind the plate; with it the list is left as it is.
void GroupChatPage::showMembership(bool isMember) {
    _invitation->setVisible(!isMember);
    if (!isMember) clearList();
}

}  // namespace ovri
