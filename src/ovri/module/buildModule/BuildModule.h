#pragma once

#include "ovri/manager/Requirement.h"
#include "ovri/module/UIModule.h"

namespace ovri {

class CostRows;
class Text;
class TopResourcePanel;
class UIPushButton;

/// The upgrade window of a building. The camera flies to the building, which shows through a hole in the dark. The
/// upgrade button is named by what it offers: "normal", "resource" or "controlCenter". The other is "speed" throughout,
/// whether that is free, a friend's help or for gold.
class BuildModule : public UIModule {
public:
    BuildModule();
    void dispose() override;

private:
    struct Camera {
        Point at;
        double zoom = 1;
    };

    void registerAll() override;
    void doLoad(const LoadData& data) override;
    void doUnLoad(const LoadData& data, Unload reason) override;

    void putMask();
    void putDetails();
    void putCosts();
    void putButtons();

    void flyToBuilding();
    void flyBack();
    void refresh();
    void showCosts();
    void showCountdown();
    void showSpeedOffer();
    void onUpgradeClick();
    void onCancelClick();

    UInt16 _slot = 0;
    NotEnough _lacking;
    std::optional<Camera> _before;  // while the camera is ours
    Ref<TopResourcePanel> _resources;
    Ref<CostRows> _costs;
    Ref<Text> _description, _highest, _time;
    Ref<Node> _plate, _clock;
    Ref<UIPushButton> _cancel, _upgrade, _speed;
};

}  // namespace ovri
