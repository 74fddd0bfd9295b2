#pragma once

#include "ovri/module/common/AvatarView.h"
#include "ovri/module/common/LegionEmblem.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/net/Proto/CorpsLife.h"

namespace ovri {

/// The three legions with the most honour, one at a time; the most honoured player; and the own legion's day.
class HonorDetailPanel : public Node {
public:
    struct Options {
        PLACE
    };

    explicit HonorDetailPanel(const Options& options);

    void updatePanel(const CorpsHonorInfoRsp& honour);
    /// From 1 to 3; any other place changes nothing.
    void showChampion(int place);

private:
    void putChampions(Node& stage);
    void putFirst(Node& area);
    void updateFirstInfo(const CorpsHonorInfoRsp& honour);
    void updateDailyInfo(const CorpsHonorInfoRsp& honour);

    int _rankIndex = 1;
    Ref<Picture> _crown, _nobody;
    Ref<LegionEmblem> _emblem;
    Ref<Node> _left, _right;
    Ref<Text> _place, _champion, _reward;
    Ref<AvatarView> _avatar;
    Ref<Text> _firstName, _firstPower, _firstHonour;
    Ref<Text> _gained, _net, _lost, _total;
};

}  // namespace ovri
