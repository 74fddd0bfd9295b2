#pragma once

#include "ovri/module/common/layout/kit.h"
#include "ovri/net/Proto/Prison.h"

namespace ovri {

class Countdown;
class UnitFigure;

/// The card of a group of prisoners, with the key "deal".
class PrisonerCell : public Node {
public:
    PrisonerCell();
    void show(const PrisonerInfo& group);

private:
    void showClock(bool runs);

    PrisonerInfo _group;
    Ref<Text> _name, _origin, _amount, _over;
    Ref<UnitFigure> _figure;
    Ref<Countdown> _clock;
};

}  // namespace ovri
