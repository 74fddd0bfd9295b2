#pragma once

#include "engine/tables.h"
#include "ovri/data/IdAmount.h"

// Only the server reads these two: its mails arrive as finished text.

namespace ovri {

/// The pattern of a mail from the system.
struct YouJianCfg {
    Int32 id = 0;
    String heading;
    String sender;
    String dec;         // the text, with placeholders and colour runs
    IdAmounts jiangli;  // the attachments
    TABLE("YouJianCfg", id, heading, sender, dec, jiangli)
};

/// The one row about the quiz that tells scouts from programs.
struct FangWaiGuaCfg {
    Int32 id = 0;
    Int32 chufa = 0;  // the seconds without scouting after a failure
    Int32 times = 0;
    IdAmounts reward;  // for a right answer
    TABLE("FangWaiGuaCfg", id, chufa, times, reward)
};

}  // namespace ovri
