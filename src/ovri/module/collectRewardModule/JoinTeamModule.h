#pragma once

#include "ovri/module/common/Popup.h"
#include "ovri/module/common/layout/kit.h"

namespace ovri {

/// The gift for joining a legion. Until then its button leads to the legions.
class JoinTeamModule : public PopupModule {
private:
    void registerAll() override;
    void doLoad(const LoadData& data) override;
    void updatePanel();
    void onClick();

    Ref<UIPushButton> _button;
};

}  // namespace ovri
