#pragma once

#include "ovri/module/fightModule/FightObj.h"

namespace ovri {

class FightPlayerView;

/// One round of a carrier, from the call for help to the last shot. It lies over the battlefield, in the screen's
/// coordinates, and removes itself. The next strike may begin before this one is over, so they share nothing.
class CarrierStrike : public Node {
public:
    static constexpr double DURATION = 5;

    struct Options {
        hangmujinengCfg skill;
        FightSide side = FightSide::Own;
        Volley volley;
        Ref<Node> field;              // on which planes, ships and shots move
        Ref<FightPlayerView> header;  // of the striking side
        PLACE
    };

    explicit CarrierStrike(const Options& options);

private:
    void putHint();
    template <class Panel>
    void putPanel(Callback done);

    void sendBomber();
    void sendWarship();
    void shellFromAfar();
    void end();

    Options _strike;
    Ref<Picture> _hint;
};

}  // namespace ovri
