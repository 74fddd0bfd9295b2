#pragma once

#include "ovri/data/Bonuses.h"
#include "ovri/manager/BaseManager.h"
#include "ovri/net/Proto/Research.h"

namespace ovri {

struct ResearchState {
    ResearchListRsp research;
};

/// Technologies, scientists and agents.
class ResearchManager : public Manager<ResearchState> {
public:
    void reqResearchList();

    const ResearchListRsp& research() const { return _state.research; }
    /// The technologies that are being researched, or wait for it.
    int getCurListNum() const;
    const ResearchListInfo* runningTech() const;
    /// Whether the legion can still be asked to help with it.
    bool isTechCanHelp() const;
    bool hasAgentBack() const;
    /// What the attack and hit-point technologies of a category add to its units.
    Bonuses getAddProperty(int category) const;

private:
    void registerAll() override;
    void onChanged(const ResearchListInfo& changed);
    double getSkillAddValue(Int64 techId) const;
};

}  // namespace ovri
