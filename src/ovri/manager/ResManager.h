#pragma once

#include "engine/load.h"
#include "ovri/manager/BaseManager.h"

namespace ovri {

struct PreloadState {
    int steps = 0;  // numbers their timers
};

/// Fills the caches while the loading bar moves, spread over time so that no frame is late, and empties them when
/// memory runs short. Every run keeps its own count, and a load that fails counts as finished.
class ResManager : public Manager<PreloadState> {
public:
    /// Sheets and images. These two return their total; with nothing to load they report (1, 1) at once.
    int beginLoad(LoadQueue::Progress progress);
    /// Starts decoding what beginLoad() will ask for, on other threads, so that it has no more to wait for than its
    /// pace.
    void decodeAhead();
    /// Armatures and sound effects.
    int beginLoadExpostJson(LoadQueue::Progress progress);
    /// The sounds that a new player is about to hear, at once.
    void beginLoadAudio();
    void beginLoadAfterEnterScene();

    /// Frees the unused textures half a second after the last call.
    void beginClean();
    void stopClean();
    /// Frees all that was preloaded, and every other texture.
    void clearData();
    void memoryRecover();

private:
    class Run;

    void setUp() override;
    void registerAll() override;
    /// Calls `step` after `delay`, on a timer that no other step shares.
    void later(double delay, Callback step);
    void loadArmatures(std::vector<String> paths, double delay, const Ref<Run>& run);
};

}  // namespace ovri
