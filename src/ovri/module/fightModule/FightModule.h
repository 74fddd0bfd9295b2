#pragma once

#include "ovri/module/UIModule.h"
#include "ovri/module/fightModule/FightObj.h"
#include "ovri/module/fightModule/FightScript.h"

namespace ovri {

class FightPlayerView;

/// Replays a fight that the server has decided: the armies drive in, the players are introduced, the rounds follow one
/// another by a fixed timetable, and the result ends it. It opens with FightData.
class FightModule : public UIModule {
private:
    /// All that belongs to one fight.
    struct Replay {
        FightScript script;
        bool isReport = false;
        Ref<Node> field;
        Ref<Node> skipKey;
        BySide<Ref<FightPlayerView>> headers;
        std::map<Int64, Ref<FightObj>> units;  // by slot; the dead stay
        std::size_t nextRound = 0;
        bool resultShown = false;
    };

    void registerAll() override;
    void doLoad(const LoadData& data) override;
    void doUnLoad(const LoadData& data, Unload reason) override;

    void putField(int stageId);
    void initBattle();
    void playerVs();

    void playNextRound();
    /// Both give the seconds that the round takes; nothing for one that cannot be shown.
    std::optional<double> playVolley(const FightScript::Round& round);
    std::optional<double> playStrike(const FightScript::Round& round);
    Volley volleyOf(const FightScript::Round& round) const;
    void shake(double amplitude);

    void onJump();
    void showResultPannel();

    Replay _replay;
};

}  // namespace ovri
