/*
 * Chooses the remark for a side's losses: in a battle without a fight both sides get one, in a
 * fought battle only a side that lost nothing.
 */
#include "ovri/module/common/report/BattleStory.h"

namespace ovri {

std::string_view BattleStory::remarkOn(Role role) const {
    const bool wasFought = (playedBy ? opponent() : sides[DEFENDER]).hasArmy;
    if (wasFought) return sides[role].losses.empty() ? "mail_1044" : "";
    const Role unopposed = playedBy.value_or(attackerWon ? ATTACKER : DEFENDER);
    return role == unopposed ? "mail_1042" : "mail_1041";
}

}  // namespace ovri
