#pragma once

#include <chrono>
#include <condition_variable>
#include <deque>
#include <exception>
#include <mutex>
#include <thread>
#include <vector>

#include "engine/types.h"

namespace ovri {

/// The threads behind Loop::inBackground(), started as they are needed. The functions of a job are made and destroyed
/// on the loop's thread, so they may hold anything.
class Workers {
public:
    ~Workers() { shutDown(); }

    void add(Callback work, Callback done);
    bool busy() const;
    /// Sleeps until nothing is left to do, but no longer than that.
    void await(std::chrono::steady_clock::time_point limit);
    /// Calls `done` of the finished jobs, in the order in which they were added.
    void report();
    /// Waits for the jobs that have begun and forgets all of them.
    void shutDown();

private:
    struct Job {
        Callback work;
        Callback done;
        std::exception_ptr failure;
        bool finished = false;
    };

    void serve(const std::stop_token& stop);

    mutable std::mutex _mutex;
    std::condition_variable_any _wake;
    std::condition_variable _idle;
    std::deque<Job*> _waiting;
    std::size_t _unfinished = 0;
    std::vector<std::unique_ptr<Job>> _jobs;
    std::vector<std::jthread> _threads;
};

}  // namespace ovri
