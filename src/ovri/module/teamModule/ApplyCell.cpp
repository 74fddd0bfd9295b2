/*
 * Shows one applicant as a table row with keys to accept or refuse. Either key greys both and
 * sends the verdict, and show() makes them available again when the row is next filled.
 */
#include "ovri/module/teamModule/ApplyCell.h"

#include "ovri/manager/TeamManager.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/teamModule/legionLayout.h"
#include "ovri/util/NumberFormat.h"

namespace ovri {

// There are four columns but show() fills only three; the last one is kept for the keys.
TableColumns ApplyCell::columns() {
    return {{{getLang("team_1055"), 200},
             {getLang("common_lv"), 90},
             {getLang("team_1006"), 130, Text::GOLD},
             {getLang("mail_btnLabel_operat"), 210}}};
}

ApplyCell::ApplyCell() : TableRow(columns(), ROW_HEIGHT) {
    // Makes the handler for one verdict. The verdict is copied into it, as the handler outlives
    // the constructor, while the role id is read on the click and so belongs to the applicant
    // shown then.
    const auto decide = [this](TeamManager::Verdict verdict) {
        return [this, verdict] {
            allowVerdict(false);  // until the list is shown anew
            the<TeamManager>().reqCorpsProcessApplyReq(_roleId, verdict);
        };
    };
    _keys =
        put<ButtonRow>(*this, {.buttons = {rowKey(goldKey("accept", getLang("team_1058"), decide(TeamManager::ACCEPT))),
                                           rowKey(redKey("refuse", getLang("team_1059"), decide(TeamManager::REFUSE)))},
                               .gap = 6,
                               .x = lastColumn().x,
                               .y = lastColumn().y});
}

void ApplyCell::show(const CorpsApplyMember& applicant) {
    _roleId = applicant.roleId;
    showCells({applicant.name, join(applicant.lv), shortNumber(applicant.power)});
    allowVerdict(true);
}

void ApplyCell::allowVerdict(bool allowed) {
    for (const char* key : {"accept", "refuse"}) setGray(_keys->button(key), !allowed);
}

}  // namespace ovri
