/*
 * Asks which post a member shall have and sends the choice. The dialog takes the member's id along
 * in the key's handler, and confirm() tests the number of deputies afresh.
 */
#include "ovri/module/teamModule/AppointAlert.h"

#include "ovri/data/GameDef.h"
#include "ovri/manager/TeamManager.h"
#include "ovri/module/teamModule/legionLayout.h"

namespace ovri {
namespace {

// Counted from 1 in the order of the choices below; both must change together.
enum Option { DEPUTY = 1, PLAIN_MEMBER };

}  // namespace

AppointAlert::AppointAlert(Popup& box, const CorpsMember& member) : LegionDialog(box) {
    const auto form = putForm({}, Align::Left);
    for (const String& line : {getLang("team_1100", verbatim(member.name), postName(member.corpsPost)),
                               getLang("team_1101", the<TeamManager>().getFuTuanNum(), TeamManager::MAX_DEPUTIES)}) {
        put<Text>(form, {.text = line, .style = Text::NAME, .width = form->innerWidth()});
    }
    const auto posts = putChoice(*form, "post", {getLang("team_1092"), getLang("team_1090")},
                                 member.corpsPost == GameDef::CORPS_POS_2 ? PLAIN_MEMBER : DEPUTY);
    put<UIPushButton>(*this, goldKey("sure", getLang("common_10006"),
                                     [this, id = member.roleId, posts] { confirm(id, posts->getSelectedIndex()); }));
}

void AppointAlert::confirm(Int64 roleId, int option) const {
    // The dialog closes whatever follows, and nothing after this line uses its fields.
    close();
    auto& team = the<TeamManager>();
    // The limit holds only for a new deputy; making someone a plain member goes through even when
    // all places are taken.
    if (option == DEPUTY && team.getFuTuanNum() >= TeamManager::MAX_DEPUTIES) return showKey("team_1103");
    team.reqCorpsAppointReq(roleId, option == DEPUTY ? GameDef::CORPS_POS_2 : GameDef::CORPS_POS_3);
}

}  // namespace ovri
