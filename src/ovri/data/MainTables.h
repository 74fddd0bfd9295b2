#pragma once

#include "engine/tables.h"

namespace ovri {

/// An icon of the bottom bar, from left to right.
struct MainGongNengIconsCfg {
    Int32 id = 0;
    String btnName;
    String iconUrl;
    Int32 modId = 0;  // the screen that it opens; 0 none
    Int32 openLv = 0;
    TABLE("main/MainGongNengIconsCfg", id, btnName, iconUrl, modId, openLv)
};

/// An icon that shows while one of its activities runs.
struct ActivityIconsCfg {
    Int32 id = 0;
    String btnName;
    String iconUrl;
    Int32 modId = 0;
    Int32 openLv = 0;
    std::vector<Int32> actId;  // none: it always shows
    TABLE("ActivityIconsCfg", id, btnName, iconUrl, modId, openLv, actId)
};

/// A band of amounts in the chart of the offline report. Each has its own scale.
struct LixianCfg {
    Int32 xuhao = 0;
    std::vector<Int64> area;  // the lowest and the highest amount
    TABLE("LixianCfg", xuhao, area)

    bool holds(Int64 amount) const { return area.size() == 2 && area[0] <= amount && amount <= area[1]; }
    double span() const { return static_cast<double>(area.at(1) - area.at(0)) + 1; }
    int step() const { return xuhao % 1000; }
};

}  // namespace ovri
