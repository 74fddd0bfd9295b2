#pragma once

#include <optional>
#include <string_view>
#include <vector>

#include "engine/types.h"

namespace ovri {

/// What the first release shipped with.
inline constexpr Int64 FIRST_CONTENT_VERSION = 100;

/// How far the device's content has come.
struct ContentVersion {
    Int64 id = 0;
    String md5;  // empty while the package of this version is still to be applied
};

// Where the device keeps its ContentVersion, and the release for which that counts
inline constexpr std::string_view CONTENT_VERSION_KEY = "version", CONTENT_MD5_KEY = "vermd5";
inline constexpr std::string_view CONTENT_RELEASE_KEY = "contentRelease";
/// Which release is installed. Whoever starts the client writes it; the client only shows it.
inline constexpr std::string_view INSTALL_VERSION_KEY = "installVersion";

// Both are the first version unless the device has stored another.
String storedContentVersion();
String storedInstallVersion();

/// The content versions that the update server offers, each with one package, in the order of their numbers.
class ContentManifest {
public:
    struct Package {
        Int64 id = 0;
        String md5;
        Int64 totalSize = 0;
        bool restart = false;  // the client must start again once this one is applied
    };

    /// Nothing unless every version has a number, a size and, unless it is empty, a digest.
    static std::optional<ContentManifest> parse(std::string_view json);

    bool empty() const { return _packages.empty(); }
    /// The lowest version above this one, which itself need not be listed.
    const Package* getNextVersion(Int64 version) const;
    const Package* firstMissing(const ContentVersion& current) const;
    Int64 getTotalUpdatePkgSize(const ContentVersion& current) const;
    /// A version that is not listed has no size and asks for no restart.
    Int64 getUpdatePkgSize(Int64 version) const;
    bool getIsRestart(Int64 version) const;

private:
    void sortAssets();
    const Package* find(Int64 version) const;

    std::vector<Package> _packages;
};

}  // namespace ovri
