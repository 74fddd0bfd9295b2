#pragma once

#include <map>

#include "ovri/data/GameDef.h"
#include "ovri/data/Gender.h"
#include "ovri/data/GuideTables.h"
#include "ovri/data/Layer.h"
#include "ovri/manager/BaseManager.h"

namespace ovri {

struct BubbleLine;
struct WorldMarch;

/// ADD_GUIDE
struct GuideStart {
    int id = 0;
    int index = 0;
    FIELDS(id, index)
};

namespace EventName {
/// The row of the novice map's base at that position was written to.
inline constexpr Event<int> NOVICE_BASE_CHANGE{"NOVICE_BASE_CHANGE"};
}  // namespace EventName

/// What sets a guide off, outside the course that every new player takes.
enum class GuideTrigger { BuildingFinished = 1, StagePassed = 3 };

struct GuideState {
    int curId = YinDaozongCfg::NONE;
    int curIndex = 0;  // the step, from 1; 0 between two guides
    bool isOut = false;
    std::optional<int> stageGuide;
    std::vector<int> newBuildings;  // of which the player has not heard yet
    std::map<Int64, LAYER> layers;  // of the click masks that do not cover everything, by operation
};

/// Knows where the player stands in the tutorial, and plays what the tutorial makes up: fleets, alarms and the player's
/// base on the novice map.
class GuideManager : public Manager<GuideState> {
public:
    static constexpr int NO_GUIDE = YinDaozongCfg::NONE;
    static constexpr int FIRST_GUIDE = 1;
    /// The guides up to this one are the course of a new player. No request interrupts it before its finale.
    static constexpr int LAST_OF_COURSE = 22, FINALE = 20;

    /// Takes the values of the login reply, in which a new player has guide 0. A guide begins again at its first step,
    /// or hands over to the one that the interrupted operation names.
    void setGuideId(int id, int index, int isOut);
    /// Keeps the position, also on the server.
    void reqSaveGuide(int guideId, int step, Int64 operateId);
    /// Makes that guide the current one, at its first step. The server is not told.
    void saveCurGuideId(int id);
    int getCurGuideId() const { return _state.curId; }
    int getCurIndex() const { return _state.curIndex; }
    /// A new player is still on his way through the tutorial; what he speeds up costs nothing.
    bool isInCourse() const { return _state.curId > 0 && _state.curId <= LAST_OF_COURSE; }
    /// The tutorial leads the player by the hand, and no window may come between.
    bool isForced() const;

    const YinDaozongCfg* getGuideCfg(int id) const { return row<YinDaozongCfg>(id); }
    const YinDaoxiCfg* getOperateCfg(Int64 operateId) const { return row<YinDaoxiCfg>(operateId); }
    /// No guide has anything to say in a bubble so far.
    static const BubbleLine* getBubbleCfg(Int64 /*id*/) { return nullptr; }
    /// The guide that this building or stage sets off, if any.
    std::optional<int> getYinDaoFuncCfg(GuideTrigger trigger, Int64 id) const;
    /// Keeps the guide of a stage that is won for the first time, until the player has seen the fight. Whoever is still
    /// led by the hand, or sweeps, goes on with that.
    void stagePassed(Int64 stageId);
    std::optional<int> takeStageGuide() { return std::exchange(_state.stageGuide, {}); }
    /// For one that was taken while other news lie on the screen: it follows them.
    void keepStageGuide(int guide) { _state.stageGuide = guide; }
    /// On which layer an operation puts its click mask: over everything, unless it was set.
    LAYER getLayer(Int64 operateId) const;
    void setLayer(Int64 operateId, LAYER layer) { _state.layers[operateId] = layer; }

    /// A point counted from an anchor of the screen: 1 to 9, as on a keypad with 1 at the lower left.
    static Point coordinateTransform(int base, Point offset);
    /// The same for the corner of a rectangle. Numbers that are missing count as 0.
    static Rect getRect(int base, std::span<const double> rect);

    /// Whether the player's base has left the novice village.
    bool isOut() const { return _state.isOut; }
    /// There is no reply: the player is out from now on.
    void reqOut();

    /// Announces what has been unlocked, one building after the other, and none while the player is led by the hand or
    /// fights. Without a building, those that wait: also from before a lost connection.
    void toOpenNewBuilding(std::optional<int> building = {});

    /// The naming screen hears both replies.
    void reqRandomName(Gender gender = Gender::Woman);
    void reqChangeName(const String& name, Gender gender);
    void reqGuideReward();

    // What is staged: GuideManagerStage.cpp

    struct Voyage {
        int startPos = GameDef::NEW_SELF_POS;
        int targetPos = 0;
        int passed = 3, total = 10;  // seconds
        bool paused = false;
    };

    /// Makes the base in the middle of the novice map the player's.
    void changePosToSelf();
    /// A march that only this client knows; one without time left takes it off the map.
    static WorldMarch createXingJunInfo(Int64 playerId, Int64 teamId, const Voyage& voyage);
    /// A fleet of the player's, listed among his troops.
    void addSelfXingJun(const Voyage& voyage);
    void removeSelfXingJun(int targetPos);
    /// An enemy fleet at the player's base, or its end.
    void addEnemyXingJun(bool isAdd);

private:
    void registerAll() override;

    void startAlarm();
    void showAlarm(int secondsLeft);
    void endAlarm();
    void showBossFleet(double secondsLeft);
};

}  // namespace ovri
