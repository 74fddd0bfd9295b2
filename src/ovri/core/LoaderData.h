#pragma once

#include <string_view>

#include "engine/types.h"

namespace ovri {

enum class LoaderType { WEB_SYNC = 1, WEB_ASYNC, LOADER_SYNC, LOADER_ASYNC, BATCH_SYNC, BATCH_ASYNC };

/// One transfer of the LoaderManager: what is asked for, and what has come of it so far.
/// The first record of a batch tells of the whole batch.
struct LoaderData {
    String loaderUrl;
    String saveUrl;       // where a download goes, below the writable path
    Int64 totalSize = 0;  // in bytes: as expected, until the server tells
    String loaderId;
    LoaderType loaderType = LoaderType::LOADER_ASYNC;

    String dataString;   // the answer to a request
    String message;      // what went wrong
    double percent = 0;  // from 0 to 1
    Int64 currSize = 0;
};

/// Hears one of the event types of LoaderManager.
using LoaderHandler = std::function<void(std::string_view eventType, const LoaderData& data)>;

}  // namespace ovri
