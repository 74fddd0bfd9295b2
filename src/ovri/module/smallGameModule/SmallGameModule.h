#pragma once

#include <deque>

#include "ovri/module/UIModule.h"
#include "ovri/module/smallGameModule/CampBattle.h"
#include "ovri/module/smallGameModule/StageSelector.h"
#include "widgets/Bar.h"
#include "widgets/UIPushButton.h"

namespace ovri {

class CampScene;

/// The training camp of the generals: a battle that the client plays by itself, one step to a frame. The server hears
/// of every kill, of the taps and of the end of each wave, and answers with the wave to play next.
class SmallGameModule : public UIModule {
private:
    enum class Phase {
        Opening,   // until the camp's state is there, and while its stage has no wave
        Fighting,  // a wave is on the field
        Won,       // this result and the next await the server's answer
        Lost,
        Pausing,      // the next wave is due
        Challenging,  // the field is empty until the server sends the next stage
    };

    void registerAll() override;
    void doLoad(const LoadData& data) override;
    void doUnLoad(const LoadData& data, Unload reason) override;

    void putTopBar();
    void putStores();
    void putButtons();

    void refreshData();
    void refreshCounts();
    void showHp();
    int getLimit() const;

    void begin();
    /// Until the next wave is due. An answer that does not come must not leave the sea empty.
    void await(Phase answer);
    void onState();
    void onRefusal();
    void startWave();
    void startWaveIn(double seconds);
    /// For what follows a wave.
    bool isAwaiting() const { return _phase == Phase::Won || _phase == Phase::Lost || _phase == Phase::Challenging; }
    void update();
    void finishWave(Phase result);
    void onWaveEnd();
    void onChallenge();
    bool mayChallenge() const;
    void challenge();
    void assist();
    void onStageTapped(int way);

    /// A kill is reported while the ship still sinks.
    void onKill(const CampUnit& monster);
    void reportKill();

    Phase _phase = Phase::Opening;
    std::optional<CampBattle> _battle;
    std::deque<Int64> _kills;  // not yet reported
    Int64 _waveHp = 0, _shownHp = -1;
    int _clickCount = 0;
    double _lastTime = 0;

    Ref<CampScene> _scene;
    Ref<Node> _controls;
    Ref<StageSelector> _stages;
    Ref<Bar> _progressBar;
    Ref<Text> _commander, _adjutant, _experience, _itemCount;
    Ref<UIPushButton> _nextButton, _collectButton;
};

}  // namespace ovri
