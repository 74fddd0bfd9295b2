#pragma once

#include "engine/net.h"
#include "engine/owner.h"
#include "start/ContentManifest.h"

namespace ovri {

struct UpdateEvent {
    enum Code {
        LOADED_MANIFEST,
        ALREADY_UP_TO_DATE,  // the server has no versions at all
        ERROR_DOWNLOAD_MANIFEST,
        ERROR_PARSE_MANIFEST,
        UPDATE_PROGRESSION,
        UPDATE_FAILED,  // the package has not come, or is not the one that the manifest describes
        DECOMPRESS_PROGRESS,
        ERROR_DECOMPRESS,
        NO_ROOM,  // on the device, for the package and what it unpacks to
        UPDATE_FINISHED,
    };

    Code code;
    double percent = 0;
};

/// Fetches the manifest and single packages for the UpdateManager. A package is unpacked only if its size and digest
/// are the listed ones, and the update folder gets all of it or nothing. Made with make(), so its listener may drop it.
class ContentDownloader : public Owner {
public:
    using Listener = std::function<void(const UpdateEvent&)>;

    ContentDownloader(String baseUrl, String folder, Listener listener);
    ~ContentDownloader() override { _job.cancel(); }

    /// Fetches the manifest.
    void update();
    const ContentManifest& manifest() const { return _manifest; }

    void startUpdate(const ContentManifest::Package& package);
    /// The one that startUpdate() was given last.
    const ContentManifest::Package& package() const { return _package; }

private:
    void onManifest(const HttpResult& result);
    void onBytes(Int64 received);
    void verify();
    void unpack();
    void conclude(UpdateEvent::Code code);
    /// Beside the update folder, which is replaced as a whole.
    String packageFile() const { return _folder + ".zip"; }

    String _baseUrl;
    String _folder;
    Listener _listener;
    ContentManifest _manifest;
    ContentManifest::Package _package;
    Job _job;
};

}  // namespace ovri
