#pragma once

#include "ovri/manager/BaseManager.h"
#include "ovri/net/Proto/Misc.h"

namespace ovri {

struct MainState {
    std::vector<KeyInt32> reminders;
};

/// What the main screen reminds the player of.
class MainManager : public Manager<MainState> {
public:
    void reqRewardReminderInfoReq();

    const std::vector<KeyInt32>& reminders() const { return _state.reminders; }

private:
    void registerAll() override;
};

}  // namespace ovri
