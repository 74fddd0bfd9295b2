#pragma once

#include "ovri/module/common/TabWindow.h"

namespace ovri {

/// The store of parts, fragments and materials. It is opened with a TabData, or with nothing.
class EquipStorageModule : public TabWindow {
private:
    void registerAll() override;
    void initUI() override;
};

}  // namespace ovri
