#pragma once

#include <map>
#include <random>

#include "ovri/data/Cost.h"
#include "ovri/net/NetFrame.h"
#include "ovri/net/Proto/Bag.h"
#include "ovri/net/Proto/Player.h"
#include "ovri/net/Proto/Ship.h"
#include "ovri/net/Proto/Weapon.h"
#include "standin/Deed.h"
#include "standin/Neighbour.h"
#include "standin/Refusal.h"

namespace ovri {

class Worlds;

/// Its address stands for the class. The name would not do: features may have structs of one name.
template <class State>
inline constexpr char KEY_OF{};

/// What an account has that the client is kept told of. Features simply change it: the differences go out as pushes,
/// ahead of the next message.
struct Holdings {
    PlayerData role;
    std::vector<WeaponInfo> units;
    std::vector<ItemData> items;
    std::vector<ItemData> parts;
};

/// All that the stand-in game server knows of one account.
class World : public Holdings {
public:
    /// A name that begins with "new:" gets a role that has just been made; any other a veteran, who is some weeks into
    /// the game and past the tutorial.
    World(Worlds& all, String name, Int64 id);
    World(const World&) = delete;

    Worlds& worlds;
    const String account;
    const Int64 roleId;
    const bool isVeteran;
    bool newCreate = !isVeteran;  // until the first login
    Int32 guideId = isVeteran ? -1 : 1;
    std::vector<BuildData> buildings;
    std::vector<ShipData> carriers;
    std::vector<UInt32> refugees;

    /// A feature's own part of the account, made when first asked for: from the world, if it has such a constructor.
    template <class State>
    State& state();

    // Goods, by their item ids: gold, resources, experience and the like, items, weapon parts and units

    Int64 owned(Int64 id) const;
    /// Takes all of it, or refuses with the code of the first shortage and takes nothing.
    void pay(const IdAmounts& price);
    void pay(Int64 id, Int64 amount) { pay(IdAmounts{{id, amount}}); }
    /// The same for the goods of a cost, after a look at the levels that it asks for.
    void pay(const Cost& cost, Int64 times = 1);
    /// Experience raises the level, and prestige that of the laboratory.
    void give(const IdAmounts& goods);
    void give(Int64 id, Int64 amount) { give(IdAmounts{{id, amount}}); }

    Neighbour asOthersSeeIt() const;
    /// 0 for a slot that has no building.
    UInt32 levelOf(Int64 slot) const;
    /// From `low` to `high`, both included; the same series in every run.
    int random(int low, int high) { return std::uniform_int_distribution(low, high)(_dice); }

    // Time. Appointments go by the clock, so they also come due while the player is away.

    /// Replaces the appointment of that name.
    void after(const String& name, double seconds, Callback function);
    void cancel(const String& name) { _appointments.erase(name); }
    void keepAppointments();

    // Telling

    /// To the account's client, if it is connected.
    template <class M>
    void push(const M& message) {
        tellChanges();
        send(M::opcode, &message);
    }
    void tellChanges();
    /// The client is about to get all holdings, in the answers to its login.
    void forgetChanges() { _told = *this; }
    /// To the features that count deeds.
    void report(const Deed& deed);

private:
    struct Appointment {
        double time = 0;
        Callback function;
    };

    void add(Int64 id, Int64 amount);
    void riseInLevel();
    void send(UInt16 opcode, const void* message);

    Holdings _told;
    std::map<const char*, std::shared_ptr<void>> _states;
    std::map<String, Appointment> _appointments;
    std::mt19937 _dice;
};

template <class State>
State& World::state() {
    std::shared_ptr<void>& held = _states[&KEY_OF<State>];
    if constexpr (std::is_constructible_v<State, World&> && !std::is_aggregate_v<State>) {
        if (!held) held = std::make_shared<State>(*this);
    } else {
        if (!held) held = std::make_shared<State>();
    }
    return *static_cast<State*>(held.get());
}

/// Gives the goods, and has the client show them.
void award(World& world, const IdAmounts& goods);

/// The goods that a cost asks for, `times` over; a share of them is a refund.
IdAmounts goodsOf(const Cost& cost, double times = 1);

/// The server's clock, as messages carry it.
UInt32 wholeSeconds();

}  // namespace ovri
