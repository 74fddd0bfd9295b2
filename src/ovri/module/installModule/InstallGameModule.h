#pragma once

#include "ovri/manager/InstallManager.h"
#include "ovri/module/common/BaseWindow.h"

namespace ovri {

class InstallGameCell;

/// The switches of the game's options and of its notices.
class InstallGameModule : public BaseWindow {
    void registerAll() override;
    void initUI() override;
    void doLoad(const LoadData&) override { refresh(); }

    void putList(Node& column, const String& title, std::initializer_list<GameOption> options);
    void refresh();

    std::vector<Ref<InstallGameCell>> _cells;
};

}  // namespace ovri
