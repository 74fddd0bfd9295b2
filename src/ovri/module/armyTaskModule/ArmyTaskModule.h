#pragma once

#include "ovri/module/common/Popup.h"

namespace ovri {

/// The military task: its goal, its rewards, and what can be done about it.
class ArmyTaskModule : public PopupModule {
    void registerAll() override;
    void doLoad(const LoadData& data) override;
    void refresh();
    void putKeys();

    Ref<Column> _content;
    Column* _box = nullptr;
};

}  // namespace ovri
