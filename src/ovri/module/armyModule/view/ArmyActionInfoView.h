#pragma once

#include "ovri/module/common/layout/Column.h"
#include "ovri/module/common/layout/Text.h"
#include "ovri/net/Proto/Troop.h"
#include "ovri/util/TimeLeft.h"

namespace ovri {

/// What a troop on a task consists of and where it is bound: the content of a popup.
class ArmyActionInfoView : public Column {
public:
    explicit ArmyActionInfoView(const TaskTroopDetail& detail);

private:
    Ref<Text> addLine(std::string_view label, const String& value);
    void addTime(const char* label, const TimeLeft& left);
    void addUnits(const TaskTroopDetail& detail);
};

}  // namespace ovri
