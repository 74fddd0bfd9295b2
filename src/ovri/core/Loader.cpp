/*
 * Works through a queue of batches, one record at a time, with http() or unzip(). Progress goes
 * through onBytes() or straight to reportProgress(); the end of a record goes through
 * finishRecord() or fail(), and endBatch() then starts the next batch. The callbacks take their
 * state from the front of the queue, so a batch must stay there until it has ended.
 */
#include "ovri/core/Loader.h"

#include <algorithm>
#include <filesystem>

#include "ovri/core/LoaderManager.h"

namespace ovri {

void Loader::load(std::vector<LoaderData> records) {
    enqueue(Work::Load, std::move(records));
}

void Loader::decompress(std::vector<LoaderData> records) {
    enqueue(Work::Decompress, std::move(records));
}

void Loader::enqueue(Work work, std::vector<LoaderData> records) {
    // Copied before the records are moved away. There must be at least one.
    auto report = records.front();
    _batches.push_back({.work = work, .records = std::move(records), .report = std::move(report)});
    // With another batch ahead, endBatch() starts this one later.
    if (_batches.size() == 1) startRecord();
}

void Loader::startRecord() {
    const auto& batch = _batches.front();
    const auto& record = batch.records[batch.finished];
    if (batch.work == Work::Load) {
        _job = http({.url = record.loaderUrl, .saveAs = record.saveUrl}, bind(std::bind_front(&Loader::onBytes, this)),
                    bind(std::bind_front(&Loader::onLoaded, this)));
        return;
    }
    _job =
        unzip(record.saveUrl, std::filesystem::path(record.saveUrl).replace_extension(),
              bind(std::bind_front(&Loader::reportProgress, this)),
              bind([this, file = record.loaderId](bool ok) { ok ? finishRecord() : fail("Cannot unpack " + file); }));
}

void Loader::onBytes(Int64 current, Int64 total) {
    auto& [work, records, report, finished] = _batches.front();
    auto& record = records[finished];
    record.currSize = current;
    // A total of 0 or less keeps the expected size, though not below what has arrived: 300 bytes
    // where 200 were expected count as 300 of 300.
    record.totalSize = std::max(current, total > 0 ? total : record.totalSize);
    report.currSize = report.totalSize = 0;
    for (const auto& each : records) {
        report.currSize += each.currSize;
        report.totalSize += each.totalSize;
    }
    reportProgress(current, total);
}

void Loader::onLoaded(const HttpResult& result) {
    if (!result.ok) return fail(result.error);
    _batches.front().report.dataString = result.body;
    finishRecord();
}

void Loader::reportProgress(Int64 current, Int64 total) {
    auto& [work, records, report, finished] = _batches.front();
    const double ofRecord = total > 0 ? static_cast<double>(current) / total : 0;
    // The second of two records, half done, gives (1 + 0.5) / 2 = 0.75.
    report.percent = (finished + ofRecord) / records.size();
    _handler(work == Work::Load ? LoaderManager::LOADER_PROGRESS : LoaderManager::DECOMPRESS_PROGRESS, report);
}

void Loader::finishRecord() {
    auto& [work, records, report, finished] = _batches.front();
    if (++finished < records.size()) return startRecord();
    report.percent = 1;
    endBatch(work == Work::Load ? LoaderManager::LOADER_SUCCESS : LoaderManager::DECOMPRESS_SUCCESS);
}

void Loader::fail(const String& message) {
    auto& batch = _batches.front();
    batch.report.message = message;
    endBatch(batch.work == Work::Load ? LoaderManager::LOADER_ERROR : LoaderManager::DECOMPRESS_ERROR);
}

void Loader::endBatch(std::string_view eventType) {
    // The batch is still queued while the handler runs, so work that the handler adds does not
    // start before this one is removed.
    _handler(eventType, _batches.front().report);
    _batches.pop_front();
    // The handler may have dropped this loader, and then nothing more may start.
    if (!isDisposed() && !_batches.empty()) startRecord();
}

}  // namespace ovri
