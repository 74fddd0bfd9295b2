#include "ovri/module/armyModule/cell/GeneralSeat.h"

#include "ovri/manager/CommanderListManager.h"
#include "ovri/module/commanderListModule/GeneralData.h"
#include "ovri/module/common/view/ItemCell.h"
#include "ovri/module/screens.h"
#include "ovri/util/NodeUtil.h"

namespace ovri {

GeneralSeat::GeneralSeat(const Options& options) : _invites(options.invites) {
    setSize({options.width, options.width});
    setAnchor(CENTER);
    _frame = put<Picture>(*this, {.x = width() / 2, .y = height() / 2});
    _head = put<Picture>(*this, {.x = width() / 2, .y = height() / 2});
    show(0, 0);
}

void GeneralSeat::show(Int64 generalId, int quality) {
    constexpr double HEAD_SHARE = 0.88;
    const auto* general = row<JunguanCfg>(generalId);
    _isEmpty = !general;
    _frame->setPicture(qualityFrame(general ? quality : 1));
    _head->setPicture(general ? general->headPath() : join("image/budui/seat_", _invites ? "add" : "empty", ".png"));
    scaleToSize(_frame, size());
    _head->setScale(scaleToWidth(_head, width() * HEAD_SHARE));
}

void GeneralSeat::setInvites(bool invites) {
    _invites = invites;
    if (_isEmpty) show(0, 0);
}

int ownGeneralQuality(Int64 generalId) {
    const auto general = the<CommanderListManager>().getCommanderDetailInfo(generalId);
    return general ? general->qual : 0;
}

void pickGeneral(ArmyPage page, int location) {
    const TroopManager& troop = the<TroopMgrList>().of(page);
    const auto& seated = troop.getJiangLingList();
    open("CommanderListMod", CommanderListData{.index = CommanderListData::PICK,
                                               .list = {seated.begin(), seated.end()},
                                               .page = static_cast<int>(page),
                                               .loc = location,
                                               .isFromDefense = troop.isFromDefence()});
}

}  // namespace ovri
