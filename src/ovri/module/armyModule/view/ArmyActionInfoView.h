#pragma once

#include "ovri/module/common/layout/Column.h"
#include "ovri/net/Proto/Troop.h"

namespace ovri {

/// What a troop on a task consists of and where it is bound: the content of a popup.
class ArmyActionInfoView : public Column {
public:
    explicit ArmyActionInfoView(const TaskTroopDetail& detail);

private:
    void addLine(std::string_view label, const String& value);
    void addUnits(const TaskTroopDetail& detail);
};

}  // namespace ovri
