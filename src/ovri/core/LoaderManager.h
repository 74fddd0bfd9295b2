#pragma once

#include <map>
#include <optional>
#include <vector>

#include "ovri/core/LoaderData.h"
#include "ovri/core/Service.h"

namespace ovri {

class Loader;

/// The game's one way to HTTP: requests, downloads, and batches that are downloaded and unpacked. It keeps at most one
/// loader for each URL and never retries. Transfers outlast a return to the login screen.
///
/// While a URL has its loader, only the handlers of the first call are heard. That includes the time of the last
/// handler, so a request is repeated from a timer.
class LoaderManager : public Service {
public:
    static constexpr std::string_view LOADER_ERROR = "Loader_Error";
    static constexpr std::string_view LOADER_PROGRESS = "Loader_Progress";
    static constexpr std::string_view LOADER_SUCCESS = "Loader_Success";
    static constexpr std::string_view DECOMPRESS_ERROR = "Decompress_Error";
    static constexpr std::string_view DECOMPRESS_PROGRESS = "Decompress_Progress";
    static constexpr std::string_view DECOMPRESS_SUCCESS = "Decompress_Success";

    static constexpr Int64 DEFAULT_REQUEST_SIZE = 10240;

    /// Handlers run in a later frame, and each is optional. Wrap them with bind().
    struct Options {
        bool isAsync = true;  // chooses the loader type only: no transfer may hold up a frame
        LoaderHandler progress;
        LoaderHandler complete;
        LoaderHandler error;
    };

    /// The answer arrives as `dataString`. A request reports no progress.
    void request(const String& url, Options options, Int64 totalSize = DEFAULT_REQUEST_SIZE);
    void load(const String& loaderUrl, const String& saveUrl, Options options);
    /// Downloads one record after the other, and marks them as a batch. Their loader waits for decompressBatch().
    void loadBatch(std::vector<LoaderData>& loaderDatas, Options options);
    /// Unpacks each saved file into the folder of its name: "packs/101.zip" into "packs/101".
    void decompressBatch(std::vector<LoaderData>& loaderDatas, Options options);

    /// Ends the loader of one URL, or all. Their handlers hear nothing more.
    void clear(const std::optional<String>& url = {});

private:
    struct Record {
        Ref<Loader> loader;
        Options handlers;
    };

    void tearDown() override { clear(); }
    void onLoaderHandler(std::string_view eventType, const LoaderData& loaderData);
    void destroyLoader(const String& url);
    Loader& createLoader(const String& url, Options handlers);

    std::map<String, Record> _loaders;
};

}  // namespace ovri
