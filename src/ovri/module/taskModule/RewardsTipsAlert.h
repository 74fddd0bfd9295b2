#pragma once

#include "ovri/module/common/layout/Column.h"
#include "ovri/net/Proto/Task.h"

namespace ovri {

/// What a task brings: the content of its reward box.
class RewardsTipsAlert : public Column {
public:
    struct Options {
        TaskInfo task;
        PLACE
    };

    explicit RewardsTipsAlert(const Options& options);
};

}  // namespace ovri
