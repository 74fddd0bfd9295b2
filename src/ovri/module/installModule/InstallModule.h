#pragma once

#include "ovri/module/common/Popup.h"

namespace ovri {

/// The settings menu: the way to the options, the avatar, the profile, gift codes and another account.
class InstallModule : public PopupModule {
    void doLoad(const LoadData& data) override;
};

}  // namespace ovri
