#pragma once

#include "ovri/module/Modulable.h"
#include "ovri/world/SceneEvents.h"

namespace ovri {

/// The screen "World". It has no view of its own and is open for as long as the player is in the game: it enters the
/// home base, switches between it and the maps, and flies the camera for whoever asks.
class WorldModule : public Modulable {
private:
    void registerAll() override;
    void doLoad(const LoadData& data) override;
    void doUnLoad(const LoadData& data, Unload reason) override;

    void changeScene(const SceneChange& change);
    void focusTo(const ScenePan& pan);

    bool _panSteers = false;
};

}  // namespace ovri
