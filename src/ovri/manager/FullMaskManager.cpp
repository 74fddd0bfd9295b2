/*
 * Puts up at most one touch mask and takes it down at the first hide, whether a caller, a failed
 * request or the manager's end asks for it.
 */
#include "ovri/manager/FullMaskManager.h"

#include "engine/format.h"
#include "engine/log.h"
#include "ovri/core/requestOnce.h"
#include "ovri/data/Layer.h"
#include "ovri/net/Proto/Player.h"
#include "widgets/Shield.h"

namespace ovri {

void FullMaskManager::registerAll() {
    addEvent({EventKey{.opcode = ErrCodeNotify::opcode}, REQUEST_UNANSWERED},
             [this] { hideMask("a request has failed"); });
}

Ref<Node> FullMaskManager::showMask(std::string_view reason) {
    if (isShowing()) return nullptr;
    logLine(join("FullMaskManager:showMask, reason = ", reason));
    const auto mask = put<Shield>(layer(LAYER::PLOT_LAYER), {.dim = 0, .z = Order::TOUCH_MASK});
    _state.mask = mask;
    return mask;
}

void FullMaskManager::hideMask(std::string_view reason) {
    // The state is emptied before the mask is removed, so a second hide finds nothing and only
    // writes its log line.
    if (const auto mask = std::exchange(_state.mask, {}).lock()) mask->remove();
    logLine(join("FullMaskManager:hideMask, reason = ", reason));
}

MANAGER(FullMaskManager)

}  // namespace ovri
