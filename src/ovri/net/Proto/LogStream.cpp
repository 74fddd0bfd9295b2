/*
 * Gathers the log service's messages into one MessageFamily; DbItemStream is only a record within
 * two of them.
 */
#include "ovri/net/Proto/LogStream.h"

#include "ovri/net/Proto/Family.h"

namespace ovri {

MessageFamily logStreamFamily() {
    return FAMILY_OF<LogTestFlow, SaveChargeStreamReq, ChapterStream, ActivityStream, ExpStream, TaskStream,
                     LogInOutStream, RegisterStream, BattleStream, ItemStreamReq, MoneyStreamReq, LevelStreamReq,
                     TraceLogReq>;
}

}  // namespace ovri
