#pragma once

#include "engine/events.h"
#include "ovri/net/Proto/Prison.h"

namespace ovri {

/// What cards and dialogs ask of the prison's window.
namespace PrisonEvent {
inline constexpr Event<PrisonerInfo> PRISONER_OPEN_DEALALERT{"PRISONER_OPEN_DEALALERT"};
inline constexpr Event<PrisonerInfo> PRISONER_OPEN_CAPITULATEALERT{"PRISONER_OPEN_CAPITULATEALERT"};
}  // namespace PrisonEvent

}  // namespace ovri
