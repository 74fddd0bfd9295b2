#pragma once

#include <deque>
#include <vector>

#include "engine/net.h"
#include "engine/owner.h"
#include "ovri/core/LoaderData.h"

namespace ovri {

/// Does the work of one URL for the LoaderManager: batch after batch, record after record. A batch ends at its first
/// failure, and all its events carry its first record. Made with make(), so a handler may drop it.
class Loader : public Owner {
public:
    explicit Loader(LoaderHandler handler) : _handler(std::move(handler)) {}
    ~Loader() override { _job.cancel(); }

    void load(std::vector<LoaderData> records);
    void decompress(std::vector<LoaderData> records);

private:
    enum class Work { Load, Decompress };

    struct Batch {
        Work work;
        std::vector<LoaderData> records;
        LoaderData report;
        std::size_t finished = 0;
    };

    void enqueue(Work work, std::vector<LoaderData> records);
    void startRecord();
    void onBytes(Int64 current, Int64 total);
    void onLoaded(const HttpResult& result);
    void reportProgress(Int64 current, Int64 total);
    void finishRecord();
    void fail(const String& message);
    void endBatch(std::string_view eventType);

    LoaderHandler _handler;
    std::deque<Batch> _batches;  // the first is at work
    Job _job;
};

}  // namespace ovri
