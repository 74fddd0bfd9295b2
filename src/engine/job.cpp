#include "engine/job.h"

#include <utility>

#include "engine/log.h"

namespace ovri {

void Task::reportProgress(Int64 current, Int64 total) {
    if (std::exchange(_reported, current) != current && _progress) guarded([&] { _progress(current, total); });
}

void Job::cancel() {
    if (const auto task = _task.lock()) task->end();
}

Job Jobs::start(Ref<Task> task) {
    _entries.push_back({task, loop().frame()});
    return Job(task);
}

void Jobs::poll() {
    // A task of this very frame waits: how far it has come by now would depend on the machine.
    for (const auto& [task, startFrame] : std::vector(_entries)) {
        if (!task->isOver() && startFrame != loop().frame()) guarded([&] { task->poll(); });
    }
    std::erase_if(_entries, [](const Entry& entry) { return entry.task->isOver() && entry.task->hasSettled(); });
}

bool Jobs::underWay() {
    bool any = false;
    for (const auto& entry : _entries) any |= !entry.task->isOver() && entry.task->underWay();
    return any;
}

}  // namespace ovri
