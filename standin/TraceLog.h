#pragma once

#include "standin/HttpServer.h"

namespace ovri {

/// Stands in for the trace log: it keeps the error reports that are signed with its key.
class TraceLog {
public:
    explicit TraceLog(HttpServer& web);
    TraceLog(const TraceLog&) = delete;

    /// Made anew for every run.
    const String& key() const { return _key; }

    /// Whether clients are told to upload.
    bool wanted = true;
    std::vector<String> reports;

private:
    HttpServer::Response save(const HttpServer::Request& request);

    String _key;
};

}  // namespace ovri
