#pragma once

#include <utility>
#include <vector>

#include "engine/loop.h"
#include "engine/types.h"

namespace ovri {

/// Bytes or entries so far, and all of them; the total is 0 while unknown.
using JobProgress = std::function<void(Int64 current, Int64 total)>;

/// A transfer or an unpacking, seen from inside. It lives until it is over, or until the engine ends.
class Task {
public:
    explicit Task(JobProgress progress) : _progress(std::move(progress)) {}
    virtual ~Task() = default;

    /// As Poller's two, but never called in the frame in which the task began, nor once it is over.
    virtual void poll() = 0;
    virtual bool underWay() = 0;

    /// Whether no thread works for it any more: a frame must not wait for one when the task goes.
    virtual bool hasSettled() { return true; }

    void end() { _over = true; }
    bool isOver() const { return _over; }

protected:
    /// Tells the caller, if there is something new to tell.
    void reportProgress(Int64 current, Int64 total);

    /// Ends the task and tells the caller, unless a handler has cancelled it meanwhile.
    template <class Function, class Result>
    void finish(const Function& done, const Result& result) {
        if (_over) return;
        end();
        if (done) done(result);
    }

private:
    JobProgress _progress;
    Int64 _reported = 0;
    bool _over = false;
};

/// Work that reports later. After cancel() nothing is called; dropping the handle lets the work go on.
class Job {
public:
    Job() = default;
    explicit Job(Weak<Task> task) : _task(std::move(task)) {}

    void cancel();

private:
    Weak<Task> _task;
};

/// The engine's running tasks. They report in the order in which they began.
class Jobs : public Poller {
public:
    Job start(Ref<Task> task);
    /// Drops all tasks; their callers hear nothing.
    void clear() { std::exchange(_entries, {}); }

    void poll() override;
    bool underWay() override;

private:
    struct Entry {
        Ref<Task> task;
        UInt64 startFrame = 0;
    };

    std::vector<Entry> _entries;
};

Jobs& jobs();

}  // namespace ovri
