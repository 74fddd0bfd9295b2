#pragma once

#include "ovri/module/common/BaseWindow.h"

namespace ovri {

class RankTable;
class Text;
struct ActTopRankRsp;

/// The ranking of the legions in an activity, whose id opens the window. A tap on a legion shows its card.
class ActivityCopyRankModule : public BaseWindow {
    void registerAll() override;
    void initUI() override;
    void doLoad(const LoadData& data) override;

    void show(const ActTopRankRsp& reply);

    UInt32 _activity = 0;
    std::vector<Int64> _legions;
    Ref<Text> _ownRank, _ownLevel, _ownScore;
    Ref<RankTable> _table;
};

}  // namespace ovri
