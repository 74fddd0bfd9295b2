/*
 * Shows a row of either sign-up table, legions or members, with one show overload and one set of
 * columns for each. The cell must be constructed with the columns of the kind it will show, since
 * the texts are placed by position.
 */
#include "ovri/module/chapterModule/cell/TeamSignUpCell.h"

#include "ovri/manager/RoleManager.h"
#include "ovri/manager/TeamBattleManager.h"
#include "ovri/module/language.h"
#include "ovri/util/NumberFormat.h"

namespace ovri {
namespace {

constexpr int LAST = 3;

/// `first` to `last` are the keys of their titles; the second column is that of a name.
TableColumns columnsOf(const char* first, const char* second, const char* third, const char* last) {
    return {{{getLang(first), 0.7}, {getLang(second), 2}, {getLang(third)}, {getLang(last)}}};
}

}  // namespace

TableColumns TeamSignUpCell::legionColumns() {
    return columnsOf("teamBattle_1005", "teamBattle_1006", "teamBattle_1007", "teamBattle_1080");
}

TableColumns TeamSignUpCell::memberColumns() {
    return columnsOf("teamBattle_1011", "teamBattle_1012", "teamBattle_1008", "teamBattle_1013");
}

void TeamSignUpCell::show(const SignUpCorpsInfo& legion) {
    showCells({join(legion.lv), legion.name, join(legion.memberAmount), shortNumber(legion.powerTtl)});
    setOwn(legion.corpsId == the<RoleManager>().getGroupId());
}

void TeamSignUpCell::show(const CorpsMemberSignUpInfo& member) {
    // A state outside this range gets an empty cell instead of a lookup with an unexpected key.
    const bool known = member.state >= TeamBattleManager::ABSENT && member.state <= TeamBattleManager::FIGHTING;
    showCells({join(member.lv), member.name, shortNumber(member.power)});
    // showCells fills three of the four columns; the state is set apart because its colour depends
    // on its value.
    cell(LAST).setText(known ? getLang(join("teamBattle_state", member.state)) : "",
                       member.state == TeamBattleManager::ABSENT ? COLOR_6 : COLOR_2);
    setOwn(member.roleId == the<RoleManager>().getRoleId());
}

}  // namespace ovri
