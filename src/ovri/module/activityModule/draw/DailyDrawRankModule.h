#pragma once

#include "ovri/module/activityModule/draw/DailyDrawRankData.h"
#include "ovri/module/common/BaseWindow.h"
#include "ovri/net/Proto/Activity.h"

namespace ovri {

class ClaimButton;
class RankTable;
class Text;

/// The ranking of an activity, the player's own place in it, and the reward for that. Three activities share it.
class DailyDrawRankModule : public BaseWindow {
private:
    struct Kind;
    static const Kind KINDS[];

    void registerAll() override;
    void doLoad(const LoadData& data) override;
    void putHead();
    void putOwnBar();
    void show(const ActTopRankRsp& reply);
    void updateClaim();

    DailyDrawRankData _ranking;
    const Kind* _kind = nullptr;
    Ref<Text> _ownValue, _ownRank, _ownLevel, _ownScore;
    Ref<RankTable> _table;
    Ref<ClaimButton> _claim;
};

}  // namespace ovri
