#pragma once

#include "ovri/module/common/report/EnvelopeRow.h"
#include "ovri/net/Proto/Arena.h"

namespace ovri {

/// An arena report in a list: who challenged whom, and how it ended.
class ArenaEMailCell : public EnvelopeRow {
public:
    explicit ArenaEMailCell(int openType);
    void show(const ArenaReportBrief& report);

private:
    int _openType;
    Int64 _reportId = 0;
    Ref<Text> _description;
};

}  // namespace ovri
