#pragma once

#include "engine/picture.h"

namespace ovri {

class Badge;
class Bar;
class DigitRow;

/// The base's prosperity against its cap, with a mark while the next level can be activated.
class ProsperityAlert : public Picture {
public:
    struct Options {
        PLACE
    };

    explicit ProsperityAlert(const Options& options);

    void updatePanel();
    void checkActive();

private:
    Ref<Bar> _bar;
    Ref<DigitRow> _digits;
    Ref<Badge> _badge;
};

}  // namespace ovri
