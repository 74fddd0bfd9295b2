/*
 * Shows either a legion with its keys or, for an empty entry, a single key that asks for more of
 * the list. Both sets of controls are made once in the constructor, and show() switches between
 * them, so a row can change from one kind to the other.
 */
#include "ovri/module/teamModule/TeamCell.h"

#include "ovri/manager/RoleManager.h"
#include "ovri/manager/TeamManager.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/teamModule/legionLayout.h"
#include "ovri/util/NumberFormat.h"

namespace ovri {

TableColumns TeamCell::columns(Mode mode) {
    // The heading and the rows take their widths from here and must be given the same mode. The
    // last column is 198 wide for two keys in Browser mode and 110 for the single one in Member
    // mode.
    return {{{getLang("team_1004"), 66},
             {getLang("team_1001"), 138},
             {getLang("team_1005"), 76, Text::BODY},
             {getLang("team_1006"), 96, Text::GOLD},
             {getLang("common_lv"), 56, Text::BODY},
             {getLang("mail_btnLabel_operat"), mode == Mode::Browser ? 198. : 110.}}};
}

TeamCell::TeamCell(Mode mode) : TableRow(columns(mode), ROW_HEIGHT) {
    _keys = put<ButtonRow>(*this, {.gap = 4, .x = lastColumn().x, .y = lastColumn().y});
    // In Member mode _apply stays null, which show() has to test for.
    if (mode == Mode::Browser) {
        _apply = put<UIPushButton>(_keys, rowKey(goldKey("apply", getLang("team_1008"), [this] {
                                       the<TeamManager>().reqCorpsApplyJoinReq(_corpsId);
                                   })));
    }
    put<UIPushButton>(_keys, rowKey(blueKey("look", getLang("common_10003"),
                                            [this] { the<TeamManager>().reqCorpsDetailReq(_corpsId); })));
    _more = put<UIPushButton>(*this,
                              blueKey("more", getLang("common_10023"), [] { the<TeamManager>().reqCorpsListReq(); }));
    _more->setPosition(size().centre());
}

void TeamCell::show(const Entry& legion) {
    _more->setVisible(!legion);
    _keys->setVisible(legion.has_value());
    // Set before the early return, so that a row turned into the "more" key loses the mark of the
    // player's own legion.
    setOwn(legion && legion->corpsId == the<RoleManager>().getGroupId());
    if (!legion) return showCells({});

    _corpsId = legion->corpsId;
    // The first text is left blank because showRank() fills that column.
    showCells({"", legion->corpsName, headCount(legion->memberNum, legion->corpsLv), shortNumber(legion->power),
               join(legion->corpsLv)});
    showRank(legion->rank);
    // Asked at every show(), since an application may have been made after the row was first
    // filled.
    if (_apply) setGray(_apply, the<TeamManager>().hasAppliedTo(_corpsId));
}

}  // namespace ovri
