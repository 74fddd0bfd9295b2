#pragma once

#include "engine/fields.h"
#include "standin/HttpServer.h"
#include "standin/zip.h"

namespace ovri {

/// Stands in for the update server. It starts with one small package, version 101, that adds a text.
class UpdateServer {
public:
    static constexpr const char* MANIFEST_PATH = "/package/xarqa/version/project.manifest";

    /// What the manifest says of one version.
    struct Asset {
        String md5;
        Int64 totalSize = 0;
        int restart = 0;
        FIELDS(md5, totalSize, restart)
    };

    explicit UpdateServer(HttpServer& web);
    UpdateServer(const UpdateServer&) = delete;

    /// Adds a version, or replaces it.
    Asset& publish(int version, const std::vector<ZipEntry>& entries);
    static String packagePath(int version);

    std::map<String, Asset> assets;

private:
    HttpServer& _web;
};

}  // namespace ovri
