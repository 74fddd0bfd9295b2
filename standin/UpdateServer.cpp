/*
 * Zips packages, serves them and lists them in a manifest that is written anew at each request, so
 * a change to `assets` shows at the next one.
 */
#include "standin/UpdateServer.h"

#include "engine/format.h"
#include "engine/json.h"

namespace ovri {

UpdateServer::UpdateServer(HttpServer& web) : _web(web) {
    web.route(MANIFEST_PATH, [this](const HttpServer::Request&) {
        return HttpServer::Response{.body = join(R"({"assets":)", toJson(assets), "}")};
    });
    publish(101, {{"res/config/languageconfig/update_101.json", R"([{"key": "update_101", "text": "内容已更新"}])"}});
}

UpdateServer::Asset& UpdateServer::publish(int version, const std::vector<ZipEntry>& entries) {
    String package = zipArchive(entries);
    // Sum and size are taken before the package is moved away. A version published again starts
    // with `restart` 0.
    Asset& asset = assets[join(version)] = {.md5 = md5(package), .totalSize = std::ssize(package)};
    _web.serve(packagePath(version), std::move(package));
    return asset;
}

String UpdateServer::packagePath(int version) {
    return join("/package/xarqa/version/", version, ".zip");
}

}  // namespace ovri
