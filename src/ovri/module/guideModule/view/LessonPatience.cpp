/*
 * Measures how much of its patience a lesson has used up, and stretches the limit while something
 * else explains the delay. The limit is looked up anew on each call, so time is summed as a share
 * of it.
 */
#include "ovri/module/guideModule/view/LessonPatience.h"

#include <algorithm>
#include <limits>

#include "engine/entry.h"
#include "ovri/core/request.h"
#include "ovri/core/requestOnce.h"
#include "ovri/data/Layer.h"
#include "ovri/manager/FightManager.h"
#include "ovri/manager/FullMaskManager.h"
#include "ovri/module/common/manager/AlertManager.h"
#include "ovri/module/screens.h"

namespace ovri {
namespace {

/// The game cannot go on before it is answered.
bool isFatal(const String& alertType) {
    const Node* box = the<AlertManager>().getAlert(alertType);
    return box && box->z() >= Order::FATAL_ALERT;
}

double secondsFor(double usual) {
    constexpr double LONGEST_SCENE = 60, LONGEST_FIGHT = 40, NEWS = 25;
    // Dividing by infinity adds nothing: the count stands still but keeps what was spent before.
    if (!liveConnection() || isOpen("NewPlayerMod") || std::ranges::any_of(the<AlertManager>().openAlerts(), isFatal))
        return std::numeric_limits<double>::infinity();
    if (the<FullMaskManager>().isShowing()) return std::max(usual, LONGEST_SCENE);
    if (isOpen("FightMod")) return std::max(usual, LONGEST_FIGHT);
    const bool isComing =
        awaitsAnswer() || the<FightManager>().isFighting() || isOpen("TaskCompleteMod") || entryIsOpen();
    return isComing ? std::max(usual, NEWS) : usual;
}

}  // namespace

bool LessonPatience::endsAfter(double seconds) {
    // With a patience of 5, one second adds 0.2, but under a full mask only 1/60.
    _spent += seconds / secondsFor(_seconds);
    return _spent >= 1;
}

}  // namespace ovri
