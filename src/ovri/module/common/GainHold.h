#pragma once

#include "engine/types.h"

namespace ovri {

/// While one lives, gain tips and the effects of a new power or level wait as they do in a fight, so that they do not
/// give a prize away before the wheel has stopped. The end of the last one dispatches GAIN_HOLD_ENDED.
///
///     std::optional<GainHold> _hold;  // emplace() with the request, reset() after the show
class GainHold {
public:
    GainHold();
    GainHold(const GainHold&) = delete;
    GainHold& operator=(const GainHold&) = delete;
    ~GainHold();

private:
    Callback _end;
};

}  // namespace ovri
