#pragma once

#include "ovri/module/common/TabWindow.h"

namespace ovri {

/// The bag: four tabs of stacks. It is opened with a TabData, or with nothing.
class BagModule : public TabWindow {
public:
    BagModule();

private:
    void registerAll() override;
    void initUI() override;
    void followBag();
};

}  // namespace ovri
