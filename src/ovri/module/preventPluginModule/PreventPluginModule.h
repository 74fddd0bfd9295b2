#pragma once

#include "ovri/module/common/Popup.h"
#include "ovri/module/common/layout/Text.h"
#include "ovri/module/preventPluginModule/view/PPPanel.h"

namespace ovri {

/// Asks a sum of a player who scouts much, to tell him from a program. He has a minute, and a second try.
class PreventPluginModule : public PopupModule {
    void registerAll() override;
    void doLoad(const LoadData& data) override;
    void doUnLoad(const LoadData& data, Unload reason) override;
    void ask();
    void tick();
    void answered(bool isRight);
    void finish(bool passed);

    bool _wasWrong = false;
    int _secondsLeft = 0;
    Ref<Text> _question, _countdown;
    Ref<PPPanel> _answers;
};

}  // namespace ovri
