#pragma once

#include "ovri/module/UIModule.h"
#include "ovri/module/chatModule/RecordData.h"

namespace ovri {

/// Records for as long as it is open, which is while the player holds the talk bar, and sends the clip as it closes.
class RecordModule : public UIModule {
public:
    RecordModule();

private:
    void doLoad(const LoadData& data) override;
    void doUnLoad(const LoadData& data, Unload) override;
    void updateMeter();
    void finish(const LoadData::Place* lifted);

    RecordData _order;
    double _startTime = 0;
    std::optional<UInt32> _clipId;  // while the recorder runs
    std::optional<Int64> _loudest;
    std::vector<Ref<Node>> _bars;
};

}  // namespace ovri
