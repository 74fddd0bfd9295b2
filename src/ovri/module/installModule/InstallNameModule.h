#pragma once

#include "ovri/module/common/Popup.h"

namespace ovri {

/// Gives the role a new name, for a rename card.
class InstallNameModule : public PopupModule {
    void registerAll() override;
    void doLoad(const LoadData& data) override;

    void confirm(const String& name);
};

}  // namespace ovri
