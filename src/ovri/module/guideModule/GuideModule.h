#pragma once

#include "ovri/manager/GuideManager.h"
#include "ovri/module/Modulable.h"
#include "ovri/module/armyModule/GuideFight.h"
#include "ovri/module/common/GainHold.h"
#include "ovri/module/common/TouchBlock.h"
#include "ovri/net/Proto/Fight.h"

namespace ovri {

class Guide;
class GuideBubble;
class GuideCopter;
class GuideFirstShow;
class GuideIntro;
class GuideShowWeapon;

/// Decides which guide runs, from the entry of the home base to the end of the session, and plays what the guides call
/// up: the flights, the first fights and the scripted scenes. It has no picture of its own.
class GuideModule : public Modulable {
public:
    GuideModule();
    ~GuideModule() override;
    void dispose() override;

    /// Made when it is first asked for.
    Ref<GuideBubble> getBubble();

protected:
    void registerAll() override;
    void doLoad(const LoadData& data) override;
    void doUnLoad(const LoadData& data, Unload reason) override;

private:
    void registerScenes();

    void startGuide(int id, int index);
    void addGuide(const GuideStart& wanted);
    void clearGuide();
    void guideComplete(int id);
    void endCourse();

    void buildingBegins(const BuildData& building);
    void buildingsChange(const std::vector<BuildData>& buildings);
    void startBuildingGuide();

    void showAnimation();
    void startFly();

    void guideFight(const GuideFight& fight);
    void sailToFight();
    void sendFight();
    void fightRefused();
    void stopWaiting();
    void showFight(const FightResV2& result);
    void fightClosed();
    void startStageGuide();
    void beginAgain(int id, int step);

    void showWeapon(const Spot& at);
    void screenClosed(const String& screen);
    void endScenes();

    int _curId = GuideManager::NO_GUIDE;
    Ref<Guide> _guide;
    Ref<GuideBubble> _bubble;
    Ref<GuideIntro> _guideIntro;
    Ref<GuideFirstShow> _firstShow;
    Ref<GuideShowWeapon> _showWeapon;
    Ref<GuideCopter> _copter;

    std::optional<GuideFight> _fightData;  // from the order to the end of its replay
    std::optional<FightResV2> _fightMsg;   // while it is replayed
    bool _showFight = false;               // the result is still to come
    bool _lost = false;                    // the fight that is replayed
    std::optional<GainHold> _voyage;       // until the replay is open: the lesson waits
    int _setbacks = 0;                     // in this lesson
    std::optional<int> _buildingGuide;     // it points at the home base, which is out of view
    bool _barGlows = false;
    std::optional<TouchBlock> _block, _buildBlock;  // while a scene plays, while a building is made
};

}  // namespace ovri
