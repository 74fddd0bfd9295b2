#pragma once

#include <span>

#include "ovri/net/Proto/Production.h"
#include "ovri/util/TimeLeft.h"

namespace ovri {

/// The client's copy of the server's queue of units in the making, for the factories and for the refit.
class ProductionQueue {
public:
    /// An entry's `status`; any higher one means that it has left the queue.
    enum Status : UInt16 { WAITING, IN_PRODUCTION };
    /// The `type` of a push.
    enum Reason : Int64 { UNITS_MADE = 2, SPED_UP = 4 };

    struct Entry {
        ProduceUnit unit;
        double receiveTime = 0;  // on the device's clock

        bool isWaiting() const { return unit.status == WAITING; }
        TimeLeft left() const { return TimeLeft::from(unit.leftTime, receiveTime); }
    };

    void replace(std::span<const ProduceUnit> units);
    /// Takes in one push. True if it says that the entry's units have been made.
    bool apply(const ProduceUnit& unit, Int64 reason);

    /// In the order of their arrival.
    const std::vector<Entry>& all() const { return _entries; }

private:
    std::vector<Entry> _entries;
};

/// For lists.
inline Int64 keyOf(const ProductionQueue::Entry& entry) {
    return entry.unit.index;
}

/// The tip about units that have been made; its text takes their name and their number.
void showMadeTip(std::string_view key, const ProduceUnit& made);

}  // namespace ovri
