/*
 * Tells clients whether to upload, and stores the messages of reports whose `flag` is the MD5 of
 * their `time` followed by the key of this run.
 */
#include "standin/TraceLog.h"

#include <random>

#include "engine/format.h"

namespace ovri {
namespace {

constexpr std::size_t KEY_LENGTH = 20;
constexpr int FORBIDDEN = 403;

String freshKey() {
    std::random_device dice;
    return md5(join(dice(), dice(), dice(), dice())).substr(0, KEY_LENGTH);
}

}  // namespace

TraceLog::TraceLog(HttpServer& web) : _key(freshKey()) {
    // Reads `wanted` at each request, so it can be switched at any time.
    web.route("/web/getLogType.php",
              [this](const HttpServer::Request&) { return HttpServer::Response{.body = wanted ? "1\n" : "0\n"}; });
    web.route("/web/saveLog.php", [this](const HttpServer::Request& request) { return save(request); });
}

HttpServer::Response TraceLog::save(const HttpServer::Request& request) {
    // A report without a flag fails here as well, and is not stored.
    if (request.parameter("flag") != md5(request.parameter("time") + _key)) return {.status = FORBIDDEN};
    reports.push_back(request.parameter("err_msg"));
    return {.body = "saved"};
}

}  // namespace ovri
