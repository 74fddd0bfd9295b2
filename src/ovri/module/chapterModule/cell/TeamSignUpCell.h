#pragma once

#include "ovri/module/common/layout/TableRow.h"
#include "ovri/net/Proto/CorpsWar.h"

namespace ovri {

/// A legion that has signed up for the legion war, or a member of the own one.
class TeamSignUpCell : public TableRow {
public:
    explicit TeamSignUpCell(const TableColumns& columns) : TableRow(columns, 58) {}

    static TableColumns legionColumns();
    static TableColumns memberColumns();

    void show(const SignUpCorpsInfo& legion);
    void show(const CorpsMemberSignUpInfo& member);
};

}  // namespace ovri
