/*
 * Plays the sound for units that are made or sped up, no other push, and instantiates the refit
 * panel.
 */
#include "ovri/module/armoryModule/ProducingPanel.h"

#include "ovri/manager/AudioManager.h"

namespace ovri {

template class ProducingPanel<RepackProducingCell>;

void playQueueSound(const ProduceNotify& push) {
    constexpr Int64 READY_SOUND = 3075;
    if (push.type == ProductionQueue::UNITS_MADE || push.type == ProductionQueue::SPED_UP) playAudio(READY_SOUND);
}

}  // namespace ovri
