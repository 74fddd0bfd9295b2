#pragma once

#include "ovri/module/common/Popup.h"

namespace ovri {

class TextEntry;

/// The player's profile: his name, and the signature that he can change.
class InstallPersonModule : public PopupModule {
    void registerAll() override;
    void doLoad(const LoadData& data) override;

    void keep(String signature);
    void confirm() const;

    String _signature;  // whole, also where it is too long to be shown or sent
    Ref<TextEntry> _entry;
};

}  // namespace ovri
