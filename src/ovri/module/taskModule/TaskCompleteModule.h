#pragma once

#include "ovri/module/common/Popup.h"

namespace ovri {

/// Congratulates on a finished task; claiming it is the only way out. It is opened with the task's id.
class TaskCompleteModule : public PopupModule {
    void doLoad(const LoadData& data) override;
    void claim(Int64 taskId);
};

}  // namespace ovri
