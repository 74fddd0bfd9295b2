/*
 * Shows one line of the ladder: a tap on the row looks at the player, and the key challenges the
 * rank. Both handlers read _opponent when they run, so they act on the opponent last shown.
 */
#include "ovri/module/arenaModule/view/ChallengeCell.h"

#include "ovri/manager/ArenaManager.h"
#include "ovri/manager/FriendsManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/common/layout/keys.h"
#include "ovri/module/language.h"
#include "ovri/util/NumberFormat.h"
#include "widgets/onTap.h"

namespace ovri {
namespace {

constexpr double PITCH = 75;

}  // namespace

// The panel's table head uses these columns too, which keeps heads and cells aligned. The last has
// no title, as it holds the challenge key.
TableColumns ChallengeCell::columns() {
    return {{{getLang("team_1004")},
             {getLang("arena_1012"), 2},
             {getLang("common_lv"), 0.8},
             {getLang("rank_self_6"), 1.1},
             {"", 1.8}}};
}

ChallengeCell::ChallengeCell() : TableRow(columns(), PITCH - GAP) {
    setName("opponent");
    onTap(*this, [this] { lookAtPlayer(); });
    _challenge = put<UIPushButton>(
        *this, blueKey("challenge", getLang("arena_1010"), [this] { the<ArenaManager>().challenge(_opponent.rank); }));
    _challenge->setPosition(lastColumn());
}

void ChallengeCell::show(const ArenaRank& opponent) {
    // This comes first, because isOwn reads _opponent.
    _opponent = opponent;
    // The first cell is left blank for showRank.
    showCells({"", opponent.name, join(opponent.lv), shortNumber(static_cast<double>(opponent.power))},
              isOwn() ? COLOR_5 : WHITE);
    showRank(opponent.rank);
    setOwn(isOwn());
    _challenge->setVisible(!isOwn());
}

bool ChallengeCell::isOwn() const {
    return _opponent.roleId == the<RoleManager>().getRoleId();
}

void ChallengeCell::lookAtPlayer() const {
    // Neither robots nor the player are looked up.
    if (_opponent.roleId > ArenaManager::LAST_ROBOT && !isOwn())
        the<FriendsManager>().reqFriendsLookReq(_opponent.roleId);
}

}  // namespace ovri
