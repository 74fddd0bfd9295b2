#pragma once

#include "ovri/module/common/layout/ListRow.h"

namespace ovri {

class Countdown;
struct Alarm;

/// An attack that is on its way: on what, by whom, and how soon.
class AlarmCell : public ListRow {
public:
    static constexpr double WIDTH = 570, PITCH = 105;

    AlarmCell();

    void show(const Alarm& alarm);

private:
    void goThere() const;

    int _position = 0;
    Ref<Countdown> _time;
};

}  // namespace ovri
