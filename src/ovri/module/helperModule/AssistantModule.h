#pragma once

#include "ovri/module/UIModule.h"

namespace ovri {

/// The assistant offers her help: five topics, and a menu of tasks for each. A task starts the guide that shows how it
/// is done.
class AssistantModule : public UIModule {
private:
    void doLoad(const LoadData& data) override;
    void showMenu(int style);
    void choose(Int32 entryId);

    Ref<Node> _panel, _menu;
};

}  // namespace ovri
