#pragma once

#include "ovri/module/common/TabWindow.h"

namespace ovri {

class BagPanel;

/// The bag: four tabs of stacks. It is opened with a TabData, or with nothing.
class BagModule : public TabWindow {
public:
    BagModule();
    /// The page in view; empty before the first opening.
    BagPanel* getBagPanel() const;

private:
    void registerAll() override;
    void initUI() override;
};

}  // namespace ovri
