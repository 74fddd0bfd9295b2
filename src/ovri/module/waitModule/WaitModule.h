#pragma once

#include "ovri/module/Modulable.h"
#include "ovri/module/waitModule/WaitingLayerData.h"

namespace ovri {

/// The waiting layer: a turning ring over everything, between OPEN_WAITING_LAYER and CLOSE_WAITING_LAYER. The screen
/// itself is open for the whole run.
class WaitModule : public Modulable {
public:
    void dispose() override;

private:
    void registerAll() override;
    void build();
    void showLayer(const WaitingLayer& request);
    void hideLayer();

    Ref<Node> _holder;
    Ref<Node> _ring;
    Ref<Node> _reconnectCaption;
};

}  // namespace ovri
