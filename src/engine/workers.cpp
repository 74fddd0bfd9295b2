/*
 * Runs jobs on up to four threads and hands their results to the thread that calls report(). add()
 * queues a job, serve() runs it on a worker, and report() later calls its `done`. One mutex guards
 * the queue, the job list and the count of unfinished jobs.
 */
#include "engine/workers.h"

#include <algorithm>
#include <utility>

#include "engine/log.h"

namespace ovri {
namespace {

constexpr std::size_t MAX_THREADS = 4;

}  // namespace

void Workers::add(Callback work, Callback done) {
    const std::scoped_lock lock(_mutex);
    _jobs.push_back(std::make_unique<Job>(Job{std::move(work), std::move(done)}));
    _waiting.push_back(_jobs.back().get());
    // With two threads, a third unfinished job gives 2 < 3 and starts another; a fifth finds 4 < 4
    // and waits its turn.
    if (_threads.size() < std::min(++_unfinished, MAX_THREADS)) {
        _threads.emplace_back([this](const std::stop_token& stop) { serve(stop); });
    }
    _wake.notify_one();
}

bool Workers::busy() const {
    const std::scoped_lock lock(_mutex);
    return _unfinished > 0;
}

void Workers::await(std::chrono::steady_clock::time_point limit) {
    std::unique_lock lock(_mutex);
    _idle.wait_until(lock, limit, [this] { return _unfinished == 0; });
}

void Workers::report() {
    // Finished jobs are moved out under the lock but called without it, so `done` may call add().
    std::vector<std::unique_ptr<Job>> finished;
    {
        const std::scoped_lock lock(_mutex);
        for (auto& job : _jobs) {
            if (job->finished) finished.push_back(std::move(job));
        }
        std::erase(_jobs, nullptr);
    }
    for (const auto& job : finished) {
        if (job->failure) guarded([&] { std::rethrow_exception(job->failure); });
        if (job->done) guarded(job->done);
    }
}

void Workers::shutDown() {
    for (std::jthread& thread : _threads) thread.request_stop();
    // Destroying the threads joins them, so no worker is left to touch the members cleared below.
    _threads.clear();
    _waiting.clear();
    _unfinished = 0;
    std::exchange(_jobs, {});
}

void Workers::serve(const std::stop_token& stop) {
    std::unique_lock lock(_mutex);
    while (_wake.wait(lock, stop, [this] { return !_waiting.empty(); }) && !stop.stop_requested()) {
        Job& job = *_waiting.front();
        _waiting.pop_front();
        // The reference stays good without the lock, as report() takes out finished jobs only.
        lock.unlock();
        try {
            job.work();
        } catch (...) {
            job.failure = std::current_exception();
        }
        lock.lock();
        job.finished = true;
        if (--_unfinished == 0) _idle.notify_one();
    }
}

}  // namespace ovri
