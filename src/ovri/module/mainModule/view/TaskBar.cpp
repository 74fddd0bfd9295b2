#include "ovri/module/mainModule/view/TaskBar.h"

#include "engine/action.h"
#include "engine/format.h"
#include "ovri/manager/FightManager.h"
#include "ovri/manager/GuideManager.h"
#include "ovri/manager/InstallManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/TaskManager.h"
#include "ovri/module/screens.h"
#include "ovri/movie/BlendMovie.h"
#include "ovri/util/NumberFormat.h"
#include "ovri/world/manager/SceneManager.h"
#include "widgets/UIRichText.h"
#include "widgets/display.h"
#include "widgets/onTap.h"

namespace ovri {
namespace {

constexpr const char *RUNNING = "image/task/taskRedBg.png", *COMPLETE = "image/task/taskGreenBg.png";
constexpr const char* TAP_LOCK = "tapLock";
constexpr int LEVEL_THAT_KNOWS_THE_MAP = 15;

String progressOf(const TaskInfo& task, const RenWuCfg& cfg) {
    if (cfg.target_type == RenWuCfg::YES_OR_NO) return task.state == TASK_RUNNING ? " (0/1)" : " (1/1)";
    return join(" (", shortNumber(task.curVal), "/", shortNumber(cfg.target_value), ")");
}

}  // namespace

TaskBar::TaskBar(const Options&) : Picture({.file = RUNNING}) {
    setName("taskBar");
    setVisible(false);
    _blink = put<Picture>(*this, {.file = "image/task/task_effect.png", .anchor = BOTTOM_LEFT});
    _blink->setVisible(false);
    _label = put<UIRichText>(*this,
                             {.size = 18, .space = -2, .x = 55, .y = 22, .width = 268, .anchor = CENTER_LEFT, .z = 1});
    onTap(*this, {.press = Press::Brighten}, [this] { doTaskTouchFun(); });
}

void TaskBar::updateQuickTask() {
    const bool inTheWay =
        the<SceneManager>().getSceneId() == SceneId::World && the<RoleManager>().getLevel() >= LEVEL_THAT_KNOWS_THE_MAP;
    inTheWay ? clear() : updateTaskInfo();
}

void TaskBar::updateTaskInfo() {
    const auto& tasks = the<TaskManager>().getTaskInfoArr();
    const RenWuCfg* cfg = tasks.empty() ? nullptr : the<TaskManager>().getTaskCfg(tasks.front().id);
    if (!cfg || !the<InstallManager>().isOn(GameOption::TaskBar)) return clear();

    _task = tasks.front();
    const bool done = _task->state != TASK_RUNNING;
    setPicture(done ? COMPLETE : RUNNING);
    setEffects(!done, done);
    _label->setString(join(COLOR_1_STR, cfg->name, done ? COLOR_2_STR : COLOR_1_STR, progressOf(*_task, *cfg)), 18);
    setVisible(true);
    if (done && cfg->zidong_1 == 1) announce(_task->id);
}

void TaskBar::clear() {
    _task.reset();
    setEffects(false, false);
    setVisible(false);
}

void TaskBar::announce(Int32 taskId) {
    if (std::exchange(_announced, taskId) == taskId) return;
    the<TaskManager>().setTaskCompleteId(taskId);
    // After a fight, or other great news, it is announced as they close.
    if (the<GuideManager>().getCurGuideId() == GuideManager::NO_GUIDE && !the<FightManager>().isFighting())
        open("TaskCompleteMod", Int64{taskId});
}

void TaskBar::doTaskTouchFun() {
    auto& tasks = the<TaskManager>();
    const RenWuCfg* cfg = _task ? tasks.getTaskCfg(_task->id) : nullptr;
    if (!cfg || hasTimer(TAP_LOCK)) return;
    after(TAP_LOCK, 0.5, [] {});

    if (_task->state == TASK_RUNNING) return tasks.gotoHandler(*cfg);
    if (cfg->open == 0) return open("TaskMod");
    tasks.reqTaskComplete(_task->id);
}

void TaskBar::setEffects(bool light, bool blink) {
    if (light && !_light) _light = playGleam("task_light", 0);
    if (!light && _light) std::exchange(_light, nullptr)->dispose();

    _blink->stopAll();
    _blink->setOpacity(0);
    _blink->setVisible(blink);
    if (blink) _blink->run(forever(sequence({wait(1), fadeTo(0.3, 150), fadeOut(0.3)})));
}

void TaskBar::playCompleteEffect() {
    playGleam("task_complete", 1);
}

Ref<BlendMovie> TaskBar::playGleam(const char* frames, int plays) {
    const auto gleam = put<BlendMovie>(*this, {.frames = frames,
                                               .interval = 0.1,
                                               .count = plays,
                                               .removeWhenFinished = true,
                                               .emptyFrames = plays == 0 ? 20 : 0,
                                               .blend = Blend::Add,
                                               .x = 37,
                                               .y = 23,
                                               .anchor = CENTER_LEFT});
    gleam->setScale(1, 1.3);
    gleam->play();
    return gleam;
}

}  // namespace ovri
