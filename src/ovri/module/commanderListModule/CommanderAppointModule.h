#pragma once

#include "ovri/module/common/Popup.h"

namespace ovri {

/// The choice of the kind of building in which a civil general is to serve. It is opened with a GeneralRef.
class CommanderAppointModule : public PopupModule {
private:
    void doLoad(const LoadData& data) override;
    void choose(Int64 generalId, Int32 buildingType);
};

}  // namespace ovri
