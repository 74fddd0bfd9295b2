#pragma once

#include "ovri/module/UIModule.h"
#include "ovri/module/wildInfoModule/WildPlayerInfoPanel.h"

namespace ovri {

/// The large card of a map object, with all that can be done there around its look. It is opened with a
/// WildPlayerInfoData; a player's base is asked for afresh.
class WildPlayerInfoModule : public UIModule {
public:
    WildPlayerInfoModule();
    void dispose() override;

private:
    void registerAll() override;
    void doLoad(const LoadData& data) override;

    WildPlayerInfoData _subject;
    Ref<WildPlayerInfoPanel> _panel;
};

}  // namespace ovri
