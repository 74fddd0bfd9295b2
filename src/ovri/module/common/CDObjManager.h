#pragma once  // No screen uses this.

#include <set>

#include "ovri/module/common/CDEffectManager.h"

namespace ovri {

/// What a skill or item says about its cooldown.
struct CooldownRule {
    Int64 commonCDID = 0;    // the group that cools down with it; 0 for none
    Int64 cooldownTime = 0;  // its own, in milliseconds
};

/// Where the rules come from. A look-up that is not set finds nothing.
struct CooldownRules {
    using LookUp = std::function<std::optional<CooldownRule>(Int64 id)>;

    LookUp skill;
    LookUp item;
};

/// The cooldowns of one owner of skills and items, and the icons that show them. An id is that of a skill, an item or
/// a group. An icon shows whichever has longer to go, its own cooldown or its group's.
class CDObjManager {
public:
    explicit CDObjManager(const CooldownRules& rules) : _rules(rules) {}

    void startCD(Int64 skillType);
    void startItemCD(Int64 itemType);
    /// Starts a cooldown, or takes up one that began earlier, and shows it on all icons that it concerns.
    void notifyCD(Int64 cdId, const Cooldown& cooldown);
    /// The same without sweeps: only icons that register later show it.
    void resumeCD(Int64 cdId, const Cooldown& cooldown) { _cooldowns[cdId] = cooldown; }
    bool checkCDOver(Int64 cdId) const;
    static bool isCommonCDId(Int64 cdId);

    /// For a skill, else an item, of that id. A cooldown that runs shows at once.
    void registerCDNotify(Int64 cdId, Borrowed<CooldownIcon> icon);
    void unRegisterCDNotify(Int64 cdId, Borrowed<CooldownIcon> icon);

private:
    struct Membership {
        Int64 group = 0;
        int registrations = 0;
    };

    std::optional<CooldownRule> ruleOf(Int64 cdId) const;
    std::optional<Cooldown> shownCooldown(Int64 cdId) const;
    void startGroup(Int64 group);
    void notifyStartCD(Int64 cdId);

    const CooldownRules& _rules;
    std::map<Int64, Cooldown> _cooldowns;
    std::map<Int64, Membership> _members;
    std::map<Int64, std::set<Weak<CooldownIcon>, std::owner_less<>>> _icons;
};

}  // namespace ovri
