#pragma once

#include "ovri/module/common/Popup.h"

namespace ovri {

/// Tells what a building is for and what each of its levels brings. The ring menu opens it with the slot as `id`.
class BuildHelpModule : public PopupModule {
    void doLoad(const LoadData& data) override;
};

}  // namespace ovri
