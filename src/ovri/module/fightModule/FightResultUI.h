#pragma once

#include "engine/picture.h"
#include "ovri/module/fightModule/FightOutcome.h"

namespace ovri {

struct ZhanYiCfg;

/// The panel that ends a fight: the verdict, what was won and lost, and the ways on. It lies around its position.
/// From its making on, the battle behind it is silent.
class FightResultUI : public Node {
public:
    struct Options {
        FightOutcome outcome;
        PLACE
        Callback closed;  // all that the close key does, for a panel outside the fight screen
    };

    explicit FightResultUI(const Options& options);

    /// Has its large pictures decoded in the background, so that its first frame is as quick as any.
    static void preload(const FightOutcome& outcome);

private:
    const ZhanYiCfg* stage() const;
    double lossPercent() const;

    void putVerdict();
    void putStars();
    void putRewards();
    void putPowerUps();
    void putRemark(std::string_view key);
    void putExperience();
    void putKeys();
    void startRepairGuides() const;
    bool offersRepair() const;

    void onClose();
    void onRepair();
    void announcePass() const;

    FightOutcome _outcome;
    Callback _closed;
    Ref<Picture> _sheet;
};

}  // namespace ovri
