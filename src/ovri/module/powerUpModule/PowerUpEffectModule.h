#pragma once

#include "ovri/manager/RoleManager.h"
#include "ovri/module/UIModule.h"

namespace ovri {

class DigitRow;
class Picture;

/// The banner that tells of a change of power and rolls the figure to its new value. It is opened with a PowerChange,
/// takes no touches and closes itself.
class PowerUpEffectModule : public UIModule {
private:
    void doLoad(const LoadData& data) override;
    void putParts();
    void enter();
    void sweep();
    void scroll();
    void showFigure(double power);
    void fadeAway();

    double difference() const { return static_cast<double>(_change.newPower) - static_cast<double>(_change.oldPower); }

    PowerChange _change;
    int _stepsLeft = 0;
    Ref<Node> _group;
    Ref<Picture> _background, _word;
    Ref<DigitRow> _figure, _difference;
};

}  // namespace ovri
