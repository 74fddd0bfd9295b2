#pragma once

#include "ovri/module/common/report/ReportActions.h"
#include "ovri/net/Proto/Mail.h"

namespace ovri {

/// What a player can do with a battle or scout report of his own: share it, and keep it in his collection.
class OperatBtnAlert : public ReportActions {
public:
    explicit OperatBtnAlert(const ReportFightInfo& report);
    explicit OperatBtnAlert(const ReportScoutInfo& report);

private:
    OperatBtnAlert(Int64 reportId, ChatTag link);
    void updateDatas();

    Int64 _reportId;
    UIPushButton& _collect;
};

}  // namespace ovri
