#pragma once  // No screen uses this; the gallery shows it.

#include "ovri/module/common/layout/ButtonRow.h"

namespace ovri {

/// A bar that folds out, with a key for each of the first two factories and the refit that stands.
class ArmoryChangeUI : public ButtonRow {
public:
    explicit ArmoryChangeUI(const Options& options);
};

}  // namespace ovri
