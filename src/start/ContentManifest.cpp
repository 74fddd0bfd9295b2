/*
 * Reads the server's list of content versions and works out what a device still needs from it.
 * parse() takes the list whole or not at all, and sorts it by number; getNextVersion() and
 * firstMissing() rely on that order. The pointers they return lead into the list and last only as
 * long as the manifest keeps it.
 */
#include "start/ContentManifest.h"

#include <algorithm>

#include "engine/format.h"
#include "engine/storage.h"
#include "ovri/platform/WebReply.h"

namespace ovri {
namespace {

constexpr Int64 LARGEST_PACKAGE = Int64{1} << 40;  // so that no sum of sizes overflows

struct Asset {
    String md5;
    // Tells a size that was left out, which parse() refuses, from a package of size 0, which it
    // accepts.
    Int64 totalSize = -1;
    String restart;
    FIELDS(md5, totalSize, restart)
};

struct ManifestFile {
    std::optional<std::map<String, Asset>> assets;
    FIELDS(assets)
};

bool isMissing(const ContentManifest::Package& package, const ContentVersion& current) {
    // A device at 120 without a digest lacks 121 and also 120, if that is listed with a digest.
    // Once the digests match, only 121 is missing; 119 never is.
    return package.id > current.id || (package.id == current.id && package.md5 != current.md5);
}

}  // namespace

String storedContentVersion() {
    return storage().getText(CONTENT_VERSION_KEY, join(FIRST_CONTENT_VERSION));
}

String storedInstallVersion() {
    return storage().getText(INSTALL_VERSION_KEY, join(FIRST_CONTENT_VERSION));
}

std::optional<ContentManifest> ContentManifest::parse(std::string_view json) {
    const auto file = readLoosely<ManifestFile>(json);
    // A file without assets is an error, but an empty list is valid and means that there are no
    // versions.
    if (!file || !file->assets) return std::nullopt;
    ContentManifest manifest;
    for (const auto& [name, asset] : *file->assets) {
        const auto id = parseInteger(name);
        if (!id || *id < 0) return std::nullopt;
        if (asset.totalSize < 0 || asset.totalSize > LARGEST_PACKAGE) return std::nullopt;
        if (asset.totalSize > 0 && asset.md5.empty()) return std::nullopt;
        manifest._packages.push_back({*id, asset.md5, asset.totalSize, asset.restart == "1"});
    }
    manifest.sortAssets();
    return manifest;
}

void ContentManifest::sortAssets() {
    std::ranges::sort(_packages, {}, &Package::id);  // the file's names sort as texts: "100" before "99"
}

const ContentManifest::Package* ContentManifest::find(Int64 version) const {
    const auto found = std::ranges::find(_packages, version, &Package::id);
    return found == _packages.end() ? nullptr : &*found;
}

Int64 ContentManifest::getUpdatePkgSize(Int64 version) const {
    const Package* package = find(version);
    return package ? package->totalSize : 0;
}

bool ContentManifest::getIsRestart(Int64 version) const {
    const Package* package = find(version);
    return package && package->restart;
}

const ContentManifest::Package* ContentManifest::getNextVersion(Int64 version) const {
    // With 101 and 103 listed, both 101 and 102 lead to 103, and 103 to nothing.
    const auto next = std::ranges::upper_bound(_packages, version, {}, &Package::id);
    return next == _packages.end() ? nullptr : &*next;
}

const ContentManifest::Package* ContentManifest::firstMissing(const ContentVersion& current) const {
    const auto first = std::ranges::find_if(_packages, [&](const Package& each) { return isMissing(each, current); });
    return first == _packages.end() ? nullptr : &*first;
}

Int64 ContentManifest::getTotalUpdatePkgSize(const ContentVersion& current) const {
    Int64 total = 0;
    for (const Package& package : _packages) {
        // With sizes 10, 20 and 30 for 101 to 103, a device at 102 without its digest needs 50,
        // and with the matching one 30.
        if (isMissing(package, current)) total += package.totalSize;
    }
    return total;
}

}  // namespace ovri
