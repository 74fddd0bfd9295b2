#pragma once

#include "ovri/data/AttributeValue.h"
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
    /// Whether the player meets the conditions of a general whom he does not have yet.
    bool getCanRecruitInfo() const;

    /// The attributes that a general has, at a level and quality.
    std::vector<AttributeValue> getPropertyList(Int64 generalId, int level, int quality) const;
    /// The ids of his skills, the strategy last.
    std::vector<Int64> getSkillList(Int64 generalId) const;

private:
    void registerAll() override;
};

}  // namespace ovri
