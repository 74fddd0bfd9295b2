#pragma once

#include "ovri/module/common/layout/ButtonRow.h"
#include "ovri/module/common/layout/TableRow.h"
#include "ovri/net/Proto/Corps.h"

namespace ovri {

/// A player who waits to be let in.
class ApplyCell : public TableRow {
public:
    static TableColumns columns();

    ApplyCell();

    void show(const CorpsApplyMember& applicant);

private:
    void allowVerdict(bool allowed);

    Int64 _roleId = 0;
    Ref<ButtonRow> _keys;
};

}  // namespace ovri
