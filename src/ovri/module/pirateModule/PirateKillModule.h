#pragma once

#include "ovri/module/common/Popup.h"
#include "ovri/module/pirateModule/PirateData.h"

namespace ovri {

/// The step before a march on pirates. Where the server says that they still yield booty, it asks whether the player
/// spends an item on that; otherwise it leads on to the army window unseen. It is opened with a PirateKillData.
class PirateKillModule : public PopupModule {
private:
    void registerAll() override;
    void doLoad(const LoadData& data) override;

    void showBox();
    void confirm();

    PirateKillData _target;
    Int64 _owned = 0;
    bool _useItem = false;
    bool _profitable = false;  // the box is shown only then
};

}  // namespace ovri
