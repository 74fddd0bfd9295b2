#include "ovri/module/armyModule/cell/ArmyActionInvite.h"

#include "ovri/data/AvatarTables.h"
#include "ovri/data/TroopProgress.h"
#include "ovri/module/armyModule/InviteData.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/screens.h"
#include "ovri/util/NodeUtil.h"
#include "ovri/util/NumberFormat.h"

namespace ovri {
namespace {

constexpr Size SIZE{295, 64};
constexpr Point MIDDLE{SIZE.width / 2, SIZE.height / 2};
constexpr double HEAD_HEIGHT = 58;

}  // namespace

ArmyActionInvite::ArmyActionInvite(const Options&) {
    setSize(SIZE);
    put<Picture>(*this, {.file = "image/budui/member_well.png", .anchor = BOTTOM_LEFT});
    _count = put<Text>(*this, {.size = 20, .align = Align::Centre, .x = MIDDLE.x, .y = MIDDLE.y, .width = 270});
    _member = put<Node>(*this);
    _head = put<Picture>(_member, {.x = MIDDLE.y, .y = MIDDLE.y});
    _info = put<Text>(_member, {.size = 16, .wrap = true, .x = 70, .y = 54, .width = 218, .height = 46});
    _invite = put<UIPushButton>(*this, blueKey("invite", getLang("world_troop_invite"), [this] { openInvitation(); }));
    centreInParent(_invite);
}

void ArmyActionInvite::showCount(Int32 members) {
    _count->setText(getLang("world_troop_cur_num", members));
    showOnly(*_count);
}

void ArmyActionInvite::showMember(const RoleInfo& member) {
    _head->setPicture(getHeadUrl(member.head));
    scaleToHeight(_head, HEAD_HEIGHT);
    _info->setText(getLang("world_troop_info", verbatim(member.name), member.lv, shortNumber(member.power)));
    showOnly(*_member);
}

void ArmyActionInvite::invite(const TaskTroopInfo& troop) {
    _targetXY = troop.targetPos;
    _marchType = isGathering(troop) ? GameDef::TROOP_RES : GameDef::TROOP_PIRATE;
    showOnly(*_invite);
}

void ArmyActionInvite::showOnly(const Node& part) {
    for (Node* each : std::initializer_list<Node*>{_count.get(), _member.get(), _invite.get()})
        each->setVisible(each == &part);
}

void ArmyActionInvite::openInvitation() const {
    open("InviteMod", InviteData{.onlyInvite = true, .targetXY = _targetXY, .type = _marchType});
}

}  // namespace ovri
