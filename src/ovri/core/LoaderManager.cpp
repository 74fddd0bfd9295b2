/*
 * Gives each URL a Loader of its own and passes the loader's events to the handlers kept beside
 * it. The public calls fill in the records and queue them with the loader from createLoader().
 * onLoaderHandler() finds the handlers by URL and removes the loader once endsLoader() says so. A
 * batch is kept under the URL of its first record, which its events carry, so they find their way
 * back.
 */
#include "ovri/core/LoaderManager.h"

#include "engine/log.h"
#include "ovri/core/Loader.h"
#include "ovri/util/OvriUtil.h"

namespace ovri {

namespace {

// Returns a copy, so a handler that clears its own loader does not destroy the function that is
// running. The copy may be empty.
LoaderHandler handlerFor(std::string_view eventType, const LoaderManager::Options& handlers) {
    using Manager = LoaderManager;
    if (eventType == Manager::LOADER_SUCCESS || eventType == Manager::DECOMPRESS_SUCCESS) return handlers.complete;
    if (eventType == Manager::LOADER_ERROR || eventType == Manager::DECOMPRESS_ERROR) return handlers.error;
    return handlers.progress;
}

// A batch keeps its loader after the download, whether that succeeded or failed, so that
// decompressBatch() meets the same one. Other loaders end with the download.
bool endsLoader(std::string_view eventType, LoaderType type) {
    if (type == LoaderType::BATCH_SYNC || type == LoaderType::BATCH_ASYNC) {
        return eventType == LoaderManager::DECOMPRESS_SUCCESS || eventType == LoaderManager::DECOMPRESS_ERROR;
    }
    return eventType == LoaderManager::LOADER_SUCCESS || eventType == LoaderManager::LOADER_ERROR;
}

}  // namespace

void LoaderManager::request(const String& url, Options options, Int64 totalSize) {
    const auto type = options.isAsync ? LoaderType::WEB_ASYNC : LoaderType::WEB_SYNC;
    options.progress = {};
    createLoader(url, std::move(options))
        .load({{.loaderUrl = url, .totalSize = totalSize, .loaderId = url, .loaderType = type}});
}

void LoaderManager::load(const String& loaderUrl, const String& saveUrl, Options options) {
    const auto type = options.isAsync ? LoaderType::LOADER_ASYNC : LoaderType::LOADER_SYNC;
    createLoader(loaderUrl, std::move(options))
        .load({{.loaderUrl = loaderUrl,
                .saveUrl = saveUrl,
                .loaderId = String(OvriUtil::getFileName(loaderUrl)),
                .loaderType = type}});
}

void LoaderManager::loadBatch(std::vector<LoaderData>& loaderDatas, Options options) {
    // Without a first record there is no URL to keep the loader under.
    if (loaderDatas.empty()) return;
    for (auto& data : loaderDatas) {
        data.loaderId = OvriUtil::getFileName(data.loaderUrl);
        // The type is left in the caller's records because decompressBatch() does not set it and
        // endsLoader() goes by it.
        data.loaderType = options.isAsync ? LoaderType::BATCH_ASYNC : LoaderType::BATCH_SYNC;
    }
    createLoader(loaderDatas.front().loaderUrl, std::move(options)).load(loaderDatas);
}

void LoaderManager::decompressBatch(std::vector<LoaderData>& loaderDatas, Options options) {
    if (loaderDatas.empty()) return;
    for (auto& data : loaderDatas) data.loaderId = OvriUtil::getFileName(data.loaderUrl);
    createLoader(loaderDatas.front().loaderUrl, std::move(options)).decompress(loaderDatas);
}

void LoaderManager::clear(const std::optional<String>& url) {
    if (url) return destroyLoader(*url);
    _loaders.clear();
}

void LoaderManager::onLoaderHandler(std::string_view eventType, const LoaderData& loaderData) {
    const auto record = _loaders.find(loaderData.loaderUrl);
    if (record == _loaders.end()) return;
    // Taken before the handler runs, as `record` may no longer be valid after it.
    const Weak<Loader> loader = record->second.loader;
    if (const auto handler = handlerFor(eventType, record->second.handlers)) {
        guarded([&] { handler(eventType, loaderData); });
    }
    // The handler may have ended this loader, or the manager, and begun another under the same URL.
    if (!loader.expired() && endsLoader(eventType, loaderData.loaderType)) destroyLoader(loaderData.loaderUrl);
}

void LoaderManager::destroyLoader(const String& url) {
    _loaders.erase(url);
}

Loader& LoaderManager::createLoader(const String& url, Options handlers) {
    // A new URL gets an empty record here, filled below. If a loader is present, the new handlers
    // are dropped and the work joins its queue.
    auto& record = _loaders[url];
    if (!record.loader) {
        record = {make<Loader>(std::bind_front(&LoaderManager::onLoaderHandler, this)), std::move(handlers)};
    }
    return *record.loader;
}

MANAGER(LoaderManager)

}  // namespace ovri
