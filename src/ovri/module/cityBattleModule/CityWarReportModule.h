#pragma once

#include "ovri/module/common/TabWindow.h"

namespace ovri {

/// The battles of the city war: all, and those in which the player fought.
class CityWarReportModule : public TabWindow {
private:
    void registerAll() override;
    void initUI() override;
    void doLoad(const LoadData& data) override;

    bool _isKnown = false;  // the server has told
};

}  // namespace ovri
