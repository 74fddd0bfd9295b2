#pragma once

#include "ovri/module/common/layout/kit.h"

namespace ovri {

/// One task of the day's activeness.
class ActiveTaskCell : public ListRow {
public:
    ActiveTaskCell();
    void show(Int64 taskId);

private:
    void go() const;

    Ref<Text> _progress = putUnder<Text>();
    Int64 _id = 0;
};

}  // namespace ovri
