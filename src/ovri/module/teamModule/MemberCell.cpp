/*
 * Draws one member as a table row in one of two layouts, chosen once in the constructor. columns()
 * fixes the headings and show() writes the texts in the same order, so a change to one needs the
 * other; the key stays last in both.
 */
#include "ovri/module/teamModule/MemberCell.h"

#include "ovri/manager/RoleManager.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/screens.h"
#include "ovri/module/teamModule/legionLayout.h"
#include "ovri/util/NumberFormat.h"

namespace ovri {
namespace {

constexpr Colour ONLINE{255, 255, 255}, OFFLINE{194, 194, 194}, OWN_NAME{117, 251, 94};

}  // namespace

TableColumns MemberCell::columns(Shows shows) {
    const RankTable::Heading number{getLang("team_1004"), 64}, name{getLang("team_1055"), 170},
        level{getLang("common_lv"), 70}, power{getLang("team_1006"), 108}, key{getLang("mail_btnLabel_operat"), 114};
    if (shows == Shows::Post) return {{number, name, {getLang("team_1089"), 104}, level, power, key}};
    return {{number, name, level, power, {getLang("team_1056"), 104}, key}};
}

MemberCell::MemberCell(Shows shows) : TableRow(columns(shows), ROW_HEIGHT), _shows(shows) {
    // The click reads _member when tapped, so a row that is reused opens the member it shows now.
    _look = put<UIPushButton>(
        *this, rowKey(blueKey("look", getLang("common_10003"), [this] { open("MemberInfoMod", _member); })));
    _look->setPosition(lastColumn());
}

void MemberCell::show(const CorpsMember& member, int number) {
    _member = member;
    const bool isOwn = member.roleId == the<RoleManager>().getRoleId();
    const Colour colour = isOwn || member.online != 0 ? ONLINE : OFFLINE;
    const String level = join(member.lv), power = shortNumber(member.power);
    if (_shows == Shows::Post) {
        showCells({join(number), member.name, postName(member.corpsPost), level, power}, colour);
    } else {
        showCells({join(number), member.name, level, power, join(member.gongXian)}, colour);
    }
    // Column 1 is the name in both layouts. This follows showCells(), which would otherwise set
    // the row's colour over it.
    if (isOwn) cell(1).setText(verbatim(member.name), OWN_NAME);
    setOwn(isOwn);
    _look->setVisible(!isOwn);
}

}  // namespace ovri
