#pragma once

#include "engine/owner.h"
#include "ovri/manager/TroopManager.h"

namespace ovri {

struct AddTaskTroopReq;

/// What the buttons at the foot of one formation page do: the checks, the purchases that these may lead to, and the
/// requests. It hears only the answers to what it has asked for itself.
class ArmyOrders : public Owner {
public:
    ArmyOrders(ArmyPage page, ArmyData target) : _page(page), _target(std::move(target)) {}

    /// Fights the stage, or sends the march.
    void onAttack();
    bool maySweep() const;
    void onSaoDangButton(bool repairWithGold);
    /// As that plan, or as the formation for the arena or the world boss.
    void onSave(int plan);
    /// Or the line-up for the legion war.
    void onSetDefence();

private:
    TroopManager& troop() const { return the<TroopMgrList>().of(_page); }
    void changed() const;
    bool requireUnits() const;
    /// False when energy or an attempt must be bought first; `resume` then follows the purchase.
    bool requireMeans(const Callback& resume);
    void offerEnergy(const Callback& resume);
    /// Waits for that one reply. An error or a lost connection ends the wait without a call.
    template <Message Reply>
    void await(std::function<void(const Reply&)> then);
    void stopWaiting();

    void fight();
    void march();
    void marchAfterPurchase();
    bool boardShip(int index);
    AddTaskTroopReq marchRequest(Int32 type) const;
    void sweep(bool repairWithGold);
    void restore(Formation saved, const String& tip);

    ArmyPage _page;
    ArmyData _target;
    std::optional<EventKey> _awaited;
};

}  // namespace ovri
