/*
 * Follows the tasks the player holds, the day's activeness and the military task, and leads the
 * player to the place where a task is done. Requests only ask; the listeners set up in
 * registerAll() write the answers into the state. Changes to the held tasks end in
 * checkCompleteNum(), which rebuilds the sorted list that the views and counts read, and then
 * tells the screens. Activeness keeps progress by goal and the claimed thresholds, and computes
 * its points from them on demand. At midnight the daily parts are cleared and asked for again.
 */
#include "ovri/manager/TaskManager.h"

#include "engine/log.h"
#include "ovri/core/requestOnce.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/ActivityManager.h"
#include "ovri/manager/ArmoryManager.h"
#include "ovri/manager/AudioManager.h"
#include "ovri/manager/BuildManager.h"
#include "ovri/manager/ChapterManager.h"
#include "ovri/manager/CommanderListManager.h"
#include "ovri/manager/GuideManager.h"
#include "ovri/manager/MainManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/module/ModuleManager.h"
#include "ovri/module/ScreenTarget.h"
#include "ovri/module/TabData.h"
#include "ovri/module/armoryModule/FactoryData.h"
#include "ovri/module/chapterModule/BattleData.h"
#include "ovri/module/common/manager/ModuleOpenCheckManager.h"
#include "ovri/module/language.h"
#include "ovri/module/screens.h"
#include "ovri/net/Proto/Player.h"
#include "ovri/util/findBy.h"
#include "ovri/util/sortBy.h"

namespace ovri {
namespace {

constexpr int CLAIM_SOUND = 3051;
constexpr int MAIN_LINE_TAB = 1, ACTIVENESS_TAB = 2;
constexpr int STAGE_MAP = 36;
constexpr int LEGION_SCREENS[] = {48, 49, 57, 69, 70, 71, 72, 73};

// The row's id is itself the threshold. The ascending order matters to the callers:
// getMaxActivePro() takes the last one and nextMeritBox() does a binary search.
template <class Row>
std::vector<Int64> thresholdsOf() {
    std::vector<Int64> thresholds;
    for (const Row& reward : rows<Row>()) thresholds.push_back(reward.id);
    std::ranges::sort(thresholds);
    return thresholds;
}

void goToScreen(std::string_view model) {
    const auto target = ScreenTarget::parse(model);
    if (!target) return;
    // These ids go through checkTeamMod() instead of being opened directly; without an index the
    // first is taken.
    if (std::ranges::count(LEGION_SCREENS, target->id)) {
        the<ModuleOpenCheckManager>().checkTeamMod(target->id, target->index.value_or(1));
    } else if (target->id != STAGE_MAP) {
        target->open();
    } else if (the<ChapterManager>().isChapterOpen(target->index.value_or(0))) {
        open(STAGE_MAP, BattleData{.chapterId = *target->index});
    } else {
        showKey("chapter_not_open");
    }
}

void goToBuilding(std::string_view model) {
    const auto target = ScreenTarget::parse(model);
    if (!target) return;
    // Pieces count from 0: piece 2 is the building type, piece 3 the page. If no building matches,
    // a tip appears and nothing opens.
    const auto slot = the<BuildManager>().getTaskBuildObjByType(numberAt(model, 2).value_or(0));
    if (!slot) return showKey("task_1036");
    target->open({{"id", *slot}, {"page", numberAt(model, 3)}});
}

// The places differ because two layouts share this code: scene, x, y, tip for Tile, and scene,
// tip, x, y for TipThenTile. With the first, "1|20|30|Hello" goes to tile 20, 30 of scene 1 and
// shows Hello.
void goToTile(std::string_view model, std::size_t placeOfX, std::size_t placeOfTip) {
    const auto scene = numberAt(model, 0), x = numberAt(model, placeOfX), y = numberAt(model, placeOfX + 1);
    if (!scene) return;
    // A single coordinate is not enough: unless both are there, the scene changes without a tile.
    the<WorldManager>().changeScene(SceneId{*scene}, x && y ? std::optional(Tile{*x, *y}) : std::nullopt);
    const std::vector<String> pieces = split(model, "|", Empty::Drop);
    if (placeOfTip < pieces.size()) showWord(pieces[placeOfTip]);
}

/// The factory that already makes as many units of a type as are wanted.
std::optional<Int32> factoryMaking(Int64 unitId, Int64 wanted) {
    for (const BuildData& building : the<BuildManager>().getBuildDatas()) {
        // Orders are summed for each factory separately. If 50 are wanted, orders of 30 and 20 in
        // one factory are enough, but split over two factories they are not.
        Int64 coming = 0;
        for (const auto& [order, _] : the<ArmoryManager>().getProduceUnitsByBuildId(building.id))
            coming += order.weaponId == unitId ? order.amount : 0;
        // Without the first test, a wanted number of 0 or less would match a factory that makes
        // none of these units.
        if (coming > 0 && coming >= wanted) return building.id;
    }
    return std::nullopt;
}

void goToGuide(std::string_view model) {
    // Windows close even if the model holds no number; only the start of the guide depends on it.
    the<ModuleManager>().closeWindows();
    if (const auto guide = numberAt(model, 0)) dispatchEvent(EventName::ADD_GUIDE, GuideStart{.id = *guide});
}

}  // namespace

void TaskManager::registerAll() {
    hearMainLine();
    hearActiveness();
    hearMilitary();
    addEvent<TimeTriggerNotify>([this](TimeTriggerNotify& push) {
        if (push.hours == 0) beginNewDay();
    });
}

void TaskManager::gotoHandler(const RenWuCfg& task) {
    const TaskInfo* held = getTaskInfo(task.id);
    if (held && task.target_type == TaskGoal::PRODUCE) {
        // Only the remainder counts: with a target of 100 and 40 done, a factory must have 60 on
        // order. Otherwise the task's usual destination is opened.
        if (const auto factory = factoryMaking(task.target, task.target_value - held->curVal))
            return open("ArmoryMod", FactoryData{.id = *factory, .queue = true});
    }
    goTo(task.go_type, task.model);
}

void TaskManager::goTo(GoType type, std::string_view model) {
    switch (type) {
        case GoType::Screen: return goToScreen(model);
        case GoType::Tile: return goToTile(model, 1, 3);
        case GoType::Building: return goToBuilding(model);
        case GoType::TipThenTile: return goToTile(model, 2, 1);
        case GoType::Guide: return goToGuide(model);
        case GoType::Nowhere: return;
    }
}

void TaskManager::beginNewDay() {
    // Both have to be emptied before asking again, because the replies only add to them:
    // yesterday's claims would otherwise stay.
    _state.activeProgress.clear();
    _state.activeClaimed.clear();
    reqGetTaskInfo();
    reqTaskActiveInfoReq();
    the<ActivityManager>().reqActStateListReq();
    the<MainManager>().reqRewardReminderInfoReq();
    the<CommanderListManager>().GeneralDrawPrizesReq();

    const ArmyTaskInfo old = _state.army;
    // Only the task itself survives the day; the merit claimed, the count and the other fields
    // fall back to their defaults.
    _state.army = {.id = old.id, .curVal = old.curVal, .state = old.state};
    // A running task has to be accepted again, while a claimable one stays claimable.
    if (old.state == TASK_RUNNING) _state.army.state = TASK_OFFERED;
}

// The main line

void TaskManager::hearMainLine() {
    addEvent<TaskInfoRsp>([this](TaskInfoRsp& reply) {
        setArmyTask(reply.MilitaryTask);
        _state.army.jungongReward = reply.jungongReward;
        _state.army.isTodayMilitaryTask = reply.isTodayMilitaryTask != 0;
        _state.army.militaryTaskCompletedCount = reply.militaryTaskCompletedCount;
        // Comes last because it notifies the screens, which should find the military fields
        // already up to date.
        hold(reply.taskList);
    });
    addEvent<TaskInfoNotify>([this](TaskInfoNotify& push) { hold(push.taskList); });
    addEvent<TaskCompleteRsp>([this](TaskCompleteRsp& reply) {
        _state.held.erase(reply.id);
        if (reply.id == GameDef::GOTO_WORLD_TASK_ID) _state.worldTaskDone = true;
        // Claimed elsewhere: its popup would have a button that can only be refused.
        if (_state.waitingForPopup == reply.id) _state.waitingForPopup.reset();
        // The erased task is still in the sorted list until this rebuilds it.
        checkCompleteNum();
        playAudio(CLAIM_SOUND);
    });
    addEvent<TaskCheckCompleteRsp>([this](TaskCheckCompleteRsp& reply) { _state.worldTaskDone = reply.state != 0; });
}

void TaskManager::reqGetTaskInfo() {
    request(TaskInfoReq{});
}

bool TaskManager::reqTaskComplete(Int64 id) {
    return requestOnce<TaskCompleteRsp>(TaskCompleteReq{.id = static_cast<UInt32>(id)});
}

void TaskManager::reqTaskCheckCompleteReq(Int64 id) {
    request(TaskCheckCompleteReq{.id = id});
}

void TaskManager::hold(std::span<const TaskInfo> tasks) {
    // Merges by id: a task that the message leaves out stays held until its TaskCompleteRsp
    // arrives.
    for (const TaskInfo& task : tasks) _state.held[task.id] = task;
    checkCompleteNum();
}

void TaskManager::checkCompleteNum() {
    _state.ordered.clear();
    for (const auto& [id, task] : _state.held) {
        // Tasks without a row stay out of the sorted list, because the sort below and
        // getTaskViewInfo() use the row without checking it.
        if (getTaskCfg(id)) {
            _state.ordered.push_back(task);
        } else {
            logOnce(join("TaskManager:checkCompleteNum() ErrorTaskId == >>>>>> ", id));
        }
    }
    sortBy(_state.ordered, [this](const TaskInfo& task) {
        // False sorts first, so claimable tasks lead, and paixu decides within each group.
        return std::pair(task.state != TASK_CLAIMABLE, getTaskCfg(task.id)->paixu);
    });
    // The number is counted from the sorted list, so this has to follow the rebuild.
    dispatchEvent(EventName::TAB_MODULE_SET_UNREAD, TabUnread{"TaskMod", MAIN_LINE_TAB, getRewardsNum()});
    dispatchEvent(EventName::UPDATE_MAIN_TASK_INFO);
}

std::vector<TaskInfo> TaskManager::getTaskViewInfo(int section) const {
    // Sections 1 to 3 have the number of their type; any other number, such as the 4 from
    // sectionsInOrder(), shows the Search tasks.
    const auto type = section >= 1 && section <= 3 ? static_cast<RenWuCfg::Type>(section) : RenWuCfg::Type::Search;
    std::vector<TaskInfo> tasks = _state.ordered;
    std::erase_if(tasks, [&](const TaskInfo& task) { return getTaskCfg(task.id)->task_type != type; });
    return tasks;
}

std::vector<int> TaskManager::sectionsInOrder() const {
    std::vector<int> sections{1, 2, 3, 4};
    sortBy(sections, [this](int section) {
        // Sections with something to claim come first: if only section 3 has a claimable task, it
        // leads the list.
        return std::ranges::count(getTaskViewInfo(section), TASK_CLAIMABLE, &TaskInfo::state) == 0;
    });
    return sections;
}

const TaskInfo* TaskManager::getTaskInfo(Int64 id) const {
    return findIn(_state.held, id);
}

int TaskManager::getRewardsNum() const {
    return static_cast<int>(std::ranges::count(_state.ordered, TASK_CLAIMABLE, &TaskInfo::state));
}

// Activeness

void TaskManager::hearActiveness() {
    addEvent<TaskActiveInfoRsp>([this](TaskActiveInfoRsp& reply) {
        // The claims go in before the progress, since noteProgress() ends by counting the rewards
        // not yet claimed.
        _state.activeClaimed.insert(reply.rewardList.begin(), reply.rewardList.end());
        noteProgress(reply.taskActiveList);
    });
    addEvent<TaskActiveInfoNotify>([this](TaskActiveInfoNotify& push) { noteProgress(push.info); });
    addEvent<TaskActiveRewardRsp>([this](TaskActiveRewardRsp& reply) {
        _state.activeClaimed.insert(reply.key);
        checkActiveRewardsNum();
        showKey("common_10009");
    });
}

void TaskManager::reqTaskActiveInfoReq() {
    request(TaskActiveInfoReq{});
}

void TaskManager::reqTaskActiveRewardReq(Int64 threshold) {
    requestOnce<TaskActiveRewardRsp>(TaskActiveRewardReq{.key = static_cast<Int16>(threshold)});
}

void TaskManager::noteProgress(std::span<const KeyInt32> entries) {
    // Goals that are not named keep their progress, so a push may carry just the ones that
    // changed.
    for (const auto [goal, progress] : entries) _state.activeProgress[goal] = progress;
    checkActiveRewardsNum();
}

std::vector<Int64> TaskManager::getActiveTaskKeyArr() const {
    std::vector<Int64> ids;
    for (const RenWuCfg& task : rows<RenWuCfg>()) {
        if (task.task_type == RenWuCfg::Type::Activeness) ids.push_back(task.id);
    }
    sortBy(ids, [this, level = the<RoleManager>().getLevel()](Int64 id) {
        const RenWuCfg& task = *getTaskCfg(id);
        const bool done = isActiveTaskDone(task), untouched = !getActiveTaskInfo(task.target_type);
        // Unfinished tasks come first, and among them those already begun. For a player of level
        // 10, an untouched task that asks for level 5 precedes one that asks for 20. The id
        // settles the rest.
        return std::tuple(done, untouched, untouched && level < task.zhujue_lv, id);
    });
    return ids;
}

int TaskManager::getCurActivePro() const {
    int points = 0;
    for (const RenWuCfg& task : rows<RenWuCfg>()) {
        // A task gives its points only when finished: two done tasks worth 10 and 20 make 30,
        // however far the others are.
        if (task.task_type == RenWuCfg::Type::Activeness && isActiveTaskDone(task)) points += task.award_huoyue;
    }
    return points;
}

std::optional<Int32> TaskManager::getActiveTaskInfo(Int32 targetType) const {
    auto* progress = findIn(_state.activeProgress, targetType);
    return progress ? std::optional(*progress) : std::nullopt;
}

bool TaskManager::isActiveTaskDone(const RenWuCfg& task) const {
    // An empty optional compares as less than any value, so a goal without recorded progress is
    // not done, even with a target of 0.
    return getActiveTaskInfo(task.target_type) >= task.target_value;
}

std::vector<Int64> TaskManager::getRewardsArr() const {
    return thresholdsOf<RWhuoyueCfg>();
}

Int64 TaskManager::getMaxActivePro() const {
    const std::vector<Int64> thresholds = getRewardsArr();
    return thresholds.empty() ? 0 : thresholds.back();
}

int TaskManager::getActiveRewardsNum() const {
    return static_cast<int>(
        std::ranges::count_if(rows<RWhuoyueCfg>(), [this, points = getCurActivePro()](const RWhuoyueCfg& reward) {
            return reward.id <= points && !getHasGetRewardsInfo(reward.id);
        }));
}

void TaskManager::checkActiveRewardsNum() {
    dispatchEvent(EventName::TAB_MODULE_SET_UNREAD, TabUnread{"TaskMod", ACTIVENESS_TAB, getActiveRewardsNum()});
}

// The military task and merit

void TaskManager::hearMilitary() {
    addEvent<MilitaryTaskNotify>([this](MilitaryTaskNotify& push) {
        setArmyTask(push.taskInfo);
        _state.army.isTodayMilitaryTask = true;
        _state.army.militaryTaskCompletedCount = push.militaryTaskCompletedCount;
        // Id 0 means that there is no task left to show.
        if (push.taskInfo.id == 0) close("ArmyTaskMod");
    });
    addEvent<MilitaryTaskAcitiveRsp>([this] {
        _state.army.state = TASK_RUNNING;
        _state.army.isTodayMilitaryTask = true;
        showKey("armyTask_1007");
    });
    addEvent<MilitaryTaskCompleteDirectRsp>([this] {
        _state.army.state = TASK_CLAIMABLE;
        // Lifts the progress to the target so that it agrees with the claimable state; without a
        // row the old value stays.
        if (auto* task = getRewardById()) _state.army.curVal = task->target_value;
        showKey("armyTask_1016");
    });
    // Shows the tip and nothing more: the task's state stays as it was until a message that goes
    // through setArmyTask().
    addEvent<MilitaryTaskCompleteRsp>([] { showKey("armyTask_1010"); });
    addEvent<JungongRewardRsp>([this](JungongRewardRsp& reply) {
        _state.army.jungongReward = reply.rewardVal;
        showKey("militaryExploit_1002");
    });
}

// Touches just these three fields, so the day's count and the merit claimed outlast a change of
// task.
void TaskManager::setArmyTask(const TaskInfo& task) {
    _state.army.id = task.id;
    _state.army.curVal = task.curVal;
    _state.army.state = task.state;
}

void TaskManager::MilitaryTaskAcitiveReq(Int64 id) {
    // The method has the same name as the message, so the message needs the ovri:: prefix; without
    // it the name would find the method.
    requestOnce<MilitaryTaskAcitiveRsp>(ovri::MilitaryTaskAcitiveReq{.taskId = static_cast<UInt32>(id)});
}

void TaskManager::MilitaryTaskCompleteDirectReq(Int64 id) {
    requestOnce<MilitaryTaskCompleteDirectRsp>(ovri::MilitaryTaskCompleteDirectReq{.taskId = static_cast<UInt32>(id)});
}

void TaskManager::MilitaryTaskCompleteReq(Int64 id) {
    requestOnce<MilitaryTaskCompleteRsp>(ovri::MilitaryTaskCompleteReq{.taskId = static_cast<UInt32>(id)});
}

void TaskManager::MilitaryTaskCancelReq(Int64 id) {
    requestOnce<MilitaryTaskCancelRsp>(ovri::MilitaryTaskCancelReq{.id = id});
}

void TaskManager::JungongRewardReq(Int64 threshold) {
    requestOnce<JungongRewardRsp>(ovri::JungongRewardReq{.rewardVal = static_cast<UInt32>(threshold)});
}

std::vector<Int64> TaskManager::getJungongList() const {
    return thresholdsOf<meirijungongCfg>();
}

std::optional<Int64> TaskManager::nextMeritBox() const {
    const std::vector<Int64> thresholds = getJungongList();
    // Looks for a threshold strictly above the last one claimed. With 50, 100 and 200, a value of
    // 0 gives 50, 100 gives 200, and 200 gives none.
    const auto next = std::ranges::upper_bound(thresholds, _state.army.jungongReward);
    return next == thresholds.end() ? std::nullopt : std::optional(*next);
}

MANAGER(TaskManager)

}  // namespace ovri
