#pragma once

#include "ovri/module/common/layout/kit.h"
#include "ovri/net/Proto/Prison.h"

namespace ovri {

class Countdown;

/// A batch of prisoners that is being won over, with the key "speed".
class CapitulatingCell : public ListRow {
public:
    CapitulatingCell();
    void show(const CapitulateInfo& entry);

private:
    void showRunning(bool runs);
    void onSpeedClick() const;

    CapitulateInfo _entry;
    Ref<Countdown> _progressBar;
};

}  // namespace ovri
