#pragma once

#include "ovri/module/common/TabWindow.h"

namespace ovri {

/// Explains the city war: the merit rankings, what their places win, and the rules. It is opened with a TabData, or
/// with nothing.
class CityDetailModule : public TabWindow {
private:
    void initUI() override;
    void doLoad(const LoadData& data) override;
};

}  // namespace ovri
