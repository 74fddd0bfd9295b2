#pragma once

#include "ovri/module/common/Countdown.h"
#include "ovri/module/common/layout/ListRow.h"

namespace ovri {

/// An order in the queue of a factory, the refit or the manufacturing plant, with keys "speed" and "cancel".
class QueueRow : public ListRow {
public:
    /// The row is refilled under an open question, so both functions must capture what they need of the order.
    struct Order {
        Int64 id = 0;
        Int64 itemId = 0;
        Int64 count = 0;
        String detail;
        bool isWaiting = false;
        TimeLeft left;
        double total = 0;
        std::function<void(Int64 minutes)> speedUp;  // hears the started minutes of the time shown
        Callback cancel;
    };

    QueueRow();
    void showOrder(Order order);

private:
    Order _order;
    Ref<Countdown> _progressBar;
    Ref<Text> _waiting;
    Ref<UIPushButton> _speedBtn;
};

}  // namespace ovri
