#pragma once

#include "ovri/manager/BaseManager.h"
#include "ovri/net/Proto/General.h"

namespace ovri {

struct CommanderListState {
    std::vector<GeneralInfo> generals;
    GeneralDrawPrizesRsp drawPool;
};

/// The player's generals, and the pool from which new ones are drawn.
class CommanderListManager : public Manager<CommanderListState> {
public:
    void GeneralInfoReq();
    void GeneralDrawPrizesReq();

    const std::vector<GeneralInfo>& generals() const { return _state.generals; }
    const GeneralDrawPrizesRsp& drawPool() const { return _state.drawPool; }

private:
    void registerAll() override;
};

}  // namespace ovri
