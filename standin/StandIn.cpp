/*
 * Points every address switch at the one web server, where the paths tell the services apart.
 */
#include "standin/StandIn.h"

namespace ovri {

StandIn::StandIn() = default;

std::map<String, String> StandIn::switches() const {
    return {
        {"LOGIN_URL", web.url()},     {"LOGIN_TEST_URL", web.url()}, {"DEV_UPDATE_URL", web.url()},
        {"TRACE_LOG_URL", web.url()}, {"TRACE_KEY", trace.key()},
    };
}

}  // namespace ovri
