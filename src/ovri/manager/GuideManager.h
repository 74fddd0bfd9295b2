#pragma once

#include <map>

#include "ovri/data/GameDef.h"
#include "ovri/data/Gender.h"
#include "ovri/data/Layer.h"
#include "ovri/manager/BaseManager.h"

namespace ovri {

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

/// What the running client has changed about one operation of the tutorial.
struct GuideOperation {
    std::optional<LAYER> layerName;  // of its click mask, in place of the topmost
};

struct GuideState {
    int curId = -1;
    int curIndex = 0;  // the step, from 1
    bool isOut = false;
    std::optional<int> newBuilding;  // not announced yet
    std::map<Int64, GuideOperation> operations;
};

/// Knows where the player stands in the tutorial.
class GuideManager : public Manager<GuideState> {
public:
    static constexpr int NO_GUIDE = -1;
    static constexpr int FIRST_GUIDE = 1;

    /// Takes the values of the login reply, in which a new player has guide 0.
    void setGuideId(int id, int index, int isOut);
    int getCurGuideId() const { return _state.curId; }
    /// The tutorial leads the player by the hand, and no window may come between.
    bool isForced() const { return _state.curId > 0 && _state.curId <= GameDef::MANDATORY_GUIDE_ID; }
    /// Makes that guide the current one, at its first step. The server is not told.
    void saveCurGuideId(int id);
    /// The guide that this building or stage sets off, if any.
    std::optional<int> getYinDaoFuncCfg(GuideTrigger trigger, Int64 id) const;
    GuideOperation& getOperateCfg(Int64 operateId) { return _state.operations[operateId]; }

    /// Whether the player's base has left the novice village.
    bool isOut() const { return _state.isOut; }
    /// There is no reply: the player is out from now on.
    void reqOut();

    /// Makes the base in the middle of the novice map the player's.
    void changePosToSelf();

    /// Announces what has been unlocked; during a guide it is kept for later.
    void toOpenNewBuilding(int buildType);

    /// The naming screen hears both replies.
    void reqRandomName(Gender gender = Gender::Woman);
    void reqChangeName(const String& name, Gender gender);
};

}  // namespace ovri
