#pragma once

#include "ovri/module/arenaModule/panel/RankRewardsAlert.h"
#include "ovri/module/arenaModule/view/ChallengeCell.h"
#include "ovri/module/common/TabWindow.h"

namespace ovri {

class Badge;
class Countdown;

/// The arena's first tab: attempts and cooldown, the opponents, and the ways to reports, ranking, exchange and rewards.
class ChallengePanel : public TabPage {
public:
    explicit ChallengePanel(Borrowed<Node> window);

    void refresh() override;

private:
    void registerAll() override;
    void doUnLoad() override { _rewards.unload(); }
    void putAttempts(Node& strip);
    void putStanding(Node& strip);
    void putWays();
    void showNumbers();
    void showCooldown();
    void showUnread();

    Ref<ListOf<ChallengeCell, ArenaRank>> _list;
    Ref<Text> _attempts, _streak, _score, _rank;
    Ref<Countdown> _cooldown;
    Ref<Badge> _unread;
    RankRewardsAlert _rewards;
};

}  // namespace ovri
