#pragma once

#include "engine/node.h"
#include "ovri/data/BuildTables.h"
#include "ovri/data/ModelTables.h"
#include "ovri/manager/speedUp.h"

namespace ovri {

class Countdown;
class UIPushButton;

/// What a building wears while it is being upgraded: a scaffold, the time that is left, and a button that asks the
/// legion for help or finishes the work for free. It lies around the building's position.
class UpgradeSite : public Node {
public:
    /// The node behind the time that is left.
    static constexpr char TIME_PLATE[] = "timeLeft";

    UpgradeSite(const JianZhuCfg& slot, const JianZhuLeiXingCfg& type, const MoXingCfg& model);

    /// Reads the slot's record again.
    void refreshTime();
    void refreshBuildState();

private:
    void putScaffold(const JianZhuLeiXingCfg& type);
    Ref<UIPushButton> putButton(const char* name, Point at, Callback click);
    std::optional<SpeedUpOffer::Kind> currentOffer() const;

    UInt16 _slot;
    std::optional<SpeedUpOffer::Kind> _offer;
    Ref<Countdown> _time;
    Ref<UIPushButton> _help, _free;
};

}  // namespace ovri
