#pragma once

#include "ovri/module/common/report/EnvelopeRow.h"
#include "ovri/net/Proto/Mail.h"

namespace ovri {

/// A battle or scout report in the list, with the star that puts it into the collection or takes it out.
class ReportCell : public EnvelopeRow {
public:
    ReportCell();
    void show(const ReportBrief& report);

private:
    Int64 _reportId = 0;
    Ref<Text> _description;
    Ref<UIPushButton> _star;
};

}  // namespace ovri
