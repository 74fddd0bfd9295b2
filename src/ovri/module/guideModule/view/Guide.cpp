#include "ovri/module/guideModule/view/Guide.h"

#include "engine/format.h"
#include "engine/log.h"
#include "ovri/core/requestOnce.h"
#include "ovri/manager/GuideManager.h"

namespace ovri {

void Guide::start(int guideId, int curIndex) {
    if (!the<GuideManager>().getGuideCfg(guideId))
        return logLine(join("Guide----> guideCfg is nil, when guideId = ", guideId));
    addEvent(GuideOperate::COMPLETE, [this](Int64 operateId) { completeHandler(operateId); });
    addEvent(REQUEST_SENT, [this] { saveOrder(); });
    _curId = guideId;
    _curIndex = std::max(curIndex, 1);
    nextStep();
}

void Guide::nextStep() {
    const YinDaozongCfg* guide = the<GuideManager>().getGuideCfg(_curId);
    if (!guide || _curIndex > std::ssize(guide->operate_ids) || guide->operate_ids[_curIndex - 1].empty())
        return logLine(join("Guide----> operateIds is nil, curIndex = ", _curIndex));
    const std::vector<Int64> step = guide->operate_ids[_curIndex - 1];
    the<GuideManager>().reqSaveGuide(_curId, _curIndex, step.back());
    _completeCount = static_cast<int>(step.size());
    for (const Int64 id : step) {
        if (isDisposed()) return;
        const auto operate = _operates[id] = make<GuideOperate>();
        operate->doOperate(id, _hurries);
    }
}

/// Whoever loses his connection before the answer comes isn't led to order again: a login goes on behind this step.
/// What he orders elsewhere, while a lesson leaves him free, is none of it.
void Guide::saveOrder() {
    const YinDaozongCfg* guide = the<GuideManager>().getGuideCfg(_curId);
    const auto isTapped = [](const auto& operate) { return operate.second->isTapped(); };
    if (!guide || !the<GuideManager>().isInCourse() || std::ranges::none_of(_operates, isTapped)) return;
    const bool isLast = _curIndex >= std::ssize(guide->operate_ids);
    the<GuideManager>().reqSaveGuide(isLast ? guide->next_id : _curId, isLast ? 0 : _curIndex + 1, 0);
}

void Guide::completeHandler(Int64 operateId) {
    const auto ended = _operates.extract(operateId);
    if (!ended) return;
    _hurries = ended.mapped()->isPassedOver();
    ended.mapped()->dispose();
    if (--_completeCount > 0) return;
    ++_curIndex;
    const YinDaozongCfg* guide = the<GuideManager>().getGuideCfg(_curId);
    if (guide && _curIndex <= std::ssize(guide->operate_ids)) return nextStep();
    dispatchEvent(COMPLETE, _curId);
}

void Guide::dispose() {
    Owner::dispose();
    for (const auto& [id, operate] : std::exchange(_operates, {})) operate->dispose();
}

}  // namespace ovri
