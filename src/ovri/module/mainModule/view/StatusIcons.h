#pragma once

#include "engine/node.h"

namespace ovri {

class ConditionIcons;
class MainIconCell;

/// What is going on just now: wars, garrisons and attacks in a column at the left, calls from other players in a row at
/// the right, and the box of rewards that wait. It lies at (0, 0).
class StatusIcons : public Node {
public:
    explicit StatusIcons(const Options& options);
    void dispose() override;

    void refresh();
    /// An attack has just been pushed: if it is the first, its icon flies in with a siren.
    void onAlarmPushed();
    void setLegionAlarm(bool raised);
    /// Moves the right row onto a window, as a small column; without one, back.
    void resetIcons(Node* window);

private:
    void putLeftColumn();
    void putRightRow();
    void updateCollectRewardsIcon();

    Ref<ConditionIcons> _left, _report, _right;
    Ref<Node> _rewardBox;
    bool _legionAlarm = false;
};

}  // namespace ovri
