#pragma once

#include "ovri/module/common/Popup.h"

namespace ovri {

/// A general who is not recruited yet, what he costs, and the button that recruits him. It is opened with a GeneralRef.
class CommanderListRecruitModule : public PopupModule {
private:
    void registerAll() override;
    void doLoad(const LoadData& data) override;
};

}  // namespace ovri
