#pragma once

#include "ovri/manager/BaseManager.h"

namespace ovri {

/// Knows the icons of the main screen and keeps their badges up to date.
class MainIconsManager : public BaseManager {};

}  // namespace ovri
