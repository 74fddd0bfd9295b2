#pragma once

#include "ovri/module/commanderModule/view/CompletionCell.h"
#include "ovri/module/common/BaseWindow.h"
#include "widgets/ListOf.h"

namespace ovri {

class BlendMovie;
class Text;

/// One level of prosperity: what it asks for, where those buildings stand, and its activation. It shows the moment of
/// its opening, which is with a ProsperityData.
class ProsperityDetailModule : public BaseWindow {
public:
    UIPushButton& getBtnActive() const { return *_activate; }

private:
    void initUI() override;
    void registerAll() override;
    void doLoad(const LoadData& data) override;
    void doUnLoad(const LoadData&, Unload) override;

    int _level = 0;
    bool _canActivate = false;
    Ref<Text> _heading;
    Ref<Node> _markers;
    Ref<UIPushButton> _activate;
    Ref<BlendMovie> _sparkle;
    Ref<ListOf<CompletionCell, IdAmount>> _needs;
};

}  // namespace ovri
