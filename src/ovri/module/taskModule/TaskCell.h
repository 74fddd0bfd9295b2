#pragma once

#include "ovri/module/common/layout/kit.h"
#include "ovri/net/Proto/Task.h"

namespace ovri {

struct RenWuCfg;

/// "进度：3/10".
String progressText(const TaskInfo& task, const RenWuCfg& cfg);

/// A main-line task. Its key leads to where it is done, or claims its reward; the tutorial points at the topmost
/// "rewardBtn".
class TaskCell : public ListRow {
public:
    struct Options {
        PLACE
    };

    explicit TaskCell(const Options& options);
    void show(const TaskInfo& task);

private:
    void act() const;

    Ref<Node> _glow;
    TaskInfo _task;
};

}  // namespace ovri
