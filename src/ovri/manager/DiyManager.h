#pragma once

#include "ovri/data/ResearchTables.h"
#include "ovri/manager/BaseManager.h"
#include "ovri/net/Proto/Research.h"
#include "ovri/util/TimeLeft.h"

namespace ovri {

struct DiyState {
    std::vector<DiyProduction> queue;
};

/// The queue of the manufacturing plant, exactly as the server reports it.
class DiyManager : public Manager<DiyState> {
public:
    static constexpr Int64 LARGEST_ORDER = 10;

    void DiyProductionInfoList();
    /// False if it has not gone out, see requestOnce().
    bool diyGoods(UInt32 itemId, UInt32 count);
    void reqSpeedUpRepack(UInt32 index);
    void reqCancelDiyList(UInt32 index);

    const std::vector<DiyProduction>& getDiyGoodsList() const { return _state.queue; }
    int getCurListNum() const { return static_cast<int>(_state.queue.size()); }
    int getListMax() const;
    int getFreeList() const { return std::max(getListMax() - getCurListNum(), 0); }

    std::span<const ZhiZGCgongnengCfg> getDiyGoodsCfgArr() const { return rows<ZhiZGCgongnengCfg>(); }
    const ZhiZGCgongnengCfg* getItemConfigByID(Int64 itemId) const { return row<ZhiZGCgongnengCfg>(itemId); }

private:
    void registerAll() override;
    void onChanged(const DiyProductionNotify& push);
};

/// Of an order that is being made.
TimeLeft timeLeftOf(const DiyProduction& order);

}  // namespace ovri
