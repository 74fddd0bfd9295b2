/*
 * Brings one content package at a time from the server into the update folder, and reports each
 * stage to the listener. update() must have loaded the manifest before startUpdate() can find a
 * size in it. A package then passes through download, verify() and unpack(), and each way out of
 * these ends in conclude(), which removes the package file. The listener may drop this object, so
 * calling it is the last thing that a method does.
 */
#include "start/ContentDownloader.h"

#include <strings.h>

#include <filesystem>

#include "engine/files.h"
#include "engine/format.h"
#include "engine/log.h"

namespace ovri {
namespace {

constexpr Int64 CHECKED_WITHIN_A_FRAME = 1024 * 1024;

double percentOf(Int64 part, Int64 whole) {
    return whole > 0 ? 100.0 * part / whole : 0;
}

bool isGenuine(const String& file, const ContentManifest::Package& package) {
    std::error_code missing;
    // For a missing file, file_size() gives the largest unsigned value, which equals no listed
    // size. The cheap test comes first and spares the digest of a file with the wrong length.
    if (std::cmp_not_equal(std::filesystem::file_size(file, missing), package.totalSize)) return false;
    const auto digest = md5OfFile(file);
    return digest && strcasecmp(digest->c_str(), package.md5.c_str()) == 0;
}

}  // namespace

ContentDownloader::ContentDownloader(String baseUrl, String folder, Listener listener)
    : _baseUrl(std::move(baseUrl)), _folder(std::move(folder)), _listener(std::move(listener)) {}

void ContentDownloader::update() {
    // The time keeps caches on the way from answering. It stays in memory: a full disk must not stop who is up to date.
    _job = http({.url = join(_baseUrl, "/version/project.manifest?", now())}, {},
                bind([this](const HttpResult& result) { onManifest(result); }));
}

void ContentDownloader::onManifest(const HttpResult& result) {
    if (!result.ok) return _listener({UpdateEvent::ERROR_DOWNLOAD_MANIFEST});
    auto manifest = ContentManifest::parse(result.body);
    if (!manifest) return _listener({UpdateEvent::ERROR_PARSE_MANIFEST});
    _manifest = std::move(*manifest);
    _listener({_manifest.empty() ? UpdateEvent::ALREADY_UP_TO_DATE : UpdateEvent::LOADED_MANIFEST});
}

void ContentDownloader::startUpdate(const ContentManifest::Package& package) {
    _package = package;
    if (_manifest.getUpdatePkgSize(package.id) == 0) {
        // Put off by a frame, so that the listener isn't called while startUpdate() is still
        // running.
        return nextFrame("empty", [this] { _listener({UpdateEvent::UPDATE_FINISHED}); });
    }
    files().deleteFile(packageFile());  // of an unpacking that was left or killed: it takes the room of this one
    _job =
        http({.url = join(_baseUrl, "/version/", package.id, ".zip"), .saveAs = packageFile()},
             bind([this](Int64 received, Int64) { onBytes(received); }),
             bind([this](const HttpResult& result) { result.ok ? verify() : conclude(UpdateEvent::UPDATE_FAILED); }));
}

void ContentDownloader::onBytes(Int64 received) {
    if (received <= _package.totalSize) {
        return _listener({UpdateEvent::UPDATE_PROGRESSION, percentOf(received, _package.totalSize)});
    }
    // Stopped at the first byte too many, so that it doesn't go on filling the disk.
    _job.cancel();
    logLine(join("Package ", _package.id, " is larger than the manifest says"));
    conclude(UpdateEvent::UPDATE_FAILED);
}

void ContentDownloader::verify() {
    // The check may run in the background, so it works on copies and leaves its result in shared
    // memory, without touching this object.
    const auto genuine = std::make_shared<bool>(false);
    const auto check = [genuine, file = packageFile(), package = _package] { *genuine = isGenuine(file, package); };
    const auto goOn = [this, genuine] {
        if (*genuine) return unpack();
        logLine(join("Package ", _package.id, " is not the one that the manifest describes"));
        conclude(UpdateEvent::UPDATE_FAILED);
    };
    if (_package.totalSize > CHECKED_WITHIN_A_FRAME) return loop().inBackground(check, bind(goOn));
    check();
    goOn();
}

void ContentDownloader::unpack() {
    const auto progress = [this](Int64 entry, Int64 entries) {
        _listener({UpdateEvent::DECOMPRESS_PROGRESS, std::floor(percentOf(entry, entries))});
    };
    _job =
        unzip(packageFile(), _folder, bind(progress),
              bind([this](bool ok) { conclude(ok ? UpdateEvent::UPDATE_FINISHED : UpdateEvent::ERROR_DECOMPRESS); }));
}

void ContentDownloader::conclude(UpdateEvent::Code code) {
    files().deleteFile(packageFile());
    // Measured after the package file is gone, so its own space counts as room again. If a package
    // of 300 MB fails with 500 MB of room, NO_ROOM replaces the code, since 600 are needed; with
    // 700 the code stands. A success is reported whatever the room.
    const bool hasRoom = 2 * _package.totalSize <= files().roomForDownload(_package.totalSize);
    _listener({code == UpdateEvent::UPDATE_FINISHED || hasRoom ? code : UpdateEvent::NO_ROOM});
}

}  // namespace ovri
