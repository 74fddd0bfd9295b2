#pragma once

#include "ovri/module/common/BaseWindow.h"
#include "ovri/module/pirateModule/PirateCell.h"
#include "ovri/net/Proto/Map.h"
#include "widgets/Bar.h"
#include "widgets/ListOf.h"

namespace ovri {

/// The fight for a pirates' stronghold: what is left of its strength, who holds it and who waits to attack. It is
/// opened with a PirateData.
class PirateModule : public BaseWindow {
private:
    using FighterList = ListOf<PirateCell, PirateFighter>;

    void registerAll() override;
    void initUI() override;
    void doLoad(const LoadData& data) override;
    void doUnLoad(const LoadData& data, Unload reason) override;

    Ref<FighterList> putSide(PirateCell::Side side, const char* heading, double x);
    void showFighters(const MapPirateWarSituationRsp& war);
    void followStrength(const PirateInfo& pirates);
    void showStrength(double percent);

    Ref<Bar> _strength;
    Ref<FighterList> _defenders, _attackers;
};

}  // namespace ovri
