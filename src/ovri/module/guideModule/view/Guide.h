#pragma once

#include <map>

#include "ovri/module/guideModule/view/GuideOperate.h"

namespace ovri {

/// A guide at work: it saves each step, starts the step's operations, and goes on when all of them are over.
class Guide : public Owner {
public:
    /// GUIDE_COMPLETE, with the guide.
    static constexpr Event<Int32> COMPLETE{EventName::GUIDE_COMPLETE.name};

    /// Step 0 is the first, too.
    void start(int guideId, int curIndex);
    void dispose() override;

private:
    void nextStep();
    void saveOrder();
    void completeHandler(Int64 operateId);

    int _curId = 0;
    int _curIndex = 1;
    std::map<Int64, Ref<GuideOperate>> _operates;
    int _completeCount = 0;  // operations of this step that are still to end
    bool _hurries = false;   // see GuideOperate
};

}  // namespace ovri
