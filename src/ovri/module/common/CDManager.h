#pragma once  // No screen uses this.

#include "ovri/module/common/CDObjManager.h"

namespace ovri {

struct CooldownState {
    CooldownRules rules;
    std::map<Int64, CDObjManager> instances;
};

/// Hands out the cooldowns of each object. The feature that has skills or items with cooldowns brings their rules.
class CDManager : public Manager<CooldownState> {
public:
    void setRules(CooldownRules rules) { _state.rules = std::move(rules); }
    /// Made on first use; it lasts until the next login.
    CDObjManager& getInstance(Int64 objId);
};

}  // namespace ovri
