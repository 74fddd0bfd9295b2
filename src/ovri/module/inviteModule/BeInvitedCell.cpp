/*
 * Shows one received invitation as a list row and follows it on a tap, be it on the row or on its
 * button. The row keeps its own copy of the invitation, which the handler reads at the time of the
 * tap, so a row that is filled again follows what it showed last. The same level test colours the
 * detail and decides whether to ask first.
 */
#include "ovri/module/inviteModule/BeInvitedCell.h"

#include "ovri/manager/RoleManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/manager/invitations.h"
#include "ovri/module/alert.h"
#include "ovri/module/language.h"

namespace ovri {
namespace {

constexpr int DANGEROUS_LEAD = 6, FAR_AWAY = 150;

// The lead counts from exactly 6: a role of level 20 is warned of level 26, as 26 - 6 >= 20, but
// not of 25.
bool isDangerous(const InvitePlayerInfo& invitation) {
    return invitation.mineLv - DANGEROUS_LEAD >= the<RoleManager>().getLevel();
}

}  // namespace

BeInvitedCell::BeInvitedCell()
    : ListRow({.button = blueKey("go", getLang("bag_btn_goto"), [this] { onGoToHandler(); }),
               .width = 613,
               .height = 123 - GAP,
               .tapped = [this] { onGoToHandler(); }}),
      _head(putIcon<AvatarView>()),
      _group(putAside<Text>({.align = Align::Centre})),
      _distance(putUnder<Text>({.y = 4})) {}

void BeInvitedCell::show(const InvitePlayerInfo& invitation) {
    _invitation = invitation;
    _head->show({.head = invitation.headId});
    setTitle(getLang("world_be_invited_tips_2", verbatim(invitation.roleName)));
    setDetail(join(verbatim(invitation.mineName), " Lv. ", invitation.mineLv),
              isDangerous(invitation) ? COLOR_6 : COLOR_2);

    // Both positions are packed numbers and must be unpacked into tiles before a distance can be
    // taken.
    const int distance = WorldUtil::getTileDistance(WorldUtil::numToTile(the<WorldManager>().getSelfPos()),
                                                    WorldUtil::numToTile(static_cast<int>(invitation.minePos)));
    _distance->setText(getLang("world_distance2", distance), distance >= FAR_AWAY ? COLOR_6 : COLOR_2);
    _group->setText(getLang("world_invite_num", invitation.num, groupSizeOf(invitation.inviteType)));
}

void BeInvitedCell::onGoToHandler() const {
    // Captures a copy, since the alert may run this later, when the row could already show another
    // invitation.
    const auto follow = [to = _invitation] {
        the<WorldManager>().reqTeamInviteLook(to.minePos, to.inviteType, to.roleId);
    };
    if (!isDangerous(_invitation)) return follow();
    showAlert({.type = "BeInvitedCell:onGoToHandler", .text = getLang("world_be_invited_dangerous"), .today = true},
              follow);
}

}  // namespace ovri
