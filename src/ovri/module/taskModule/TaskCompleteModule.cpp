/*
 * Opens a popup for a finished task and sends the claim when its key is pressed. The task's id
 * arrives with the load data; without an id, or with one that has no configuration, the window
 * closes at once.
 */
#include "ovri/module/taskModule/TaskCompleteModule.h"

#include "engine/format.h"
#include "ovri/manager/TaskManager.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/common/view/NamedRewards.h"
#include "ovri/module/screens.h"

namespace ovri {

void TaskCompleteModule::doLoad(const LoadData& data) {
    // This comes before any check, so the stored id is cleared even when the window closes right
    // away.
    the<TaskManager>().setTaskCompleteId({});
    const auto* id = data.as<Int64>();
    const auto* task = id ? the<TaskManager>().getTaskCfg(*id) : nullptr;
    if (!task) return close();

    Column& column = popup({.title = task->name, .closeButton = false}).column();
    const auto greeting = put<ButtonRow>(column, {});
    put<Picture>(greeting, {.file = "image/common/girl.png"});
    put<Text>(greeting, {.text = getLang("task_congratulation"), .style = Text::GOLD, .size = 28});
    const auto rewards = put<Section>(column, {.title = getLang("task_rewards"), .width = column.width()});
    put<NamedRewards>(rewards,
                      {.rewards = task->award, .pitch = rewards->innerWidth(), .width = rewards->innerWidth()});
    // The id is copied because the pointer belongs to the load data, while the key is pressed
    // later.
    put<UIPushButton>(column, goldKey("claim", getLang("common_10014"), [this, id = *id] { claim(id); }));
}

void TaskCompleteModule::claim(Int64 taskId) {
    auto& tasks = the<TaskManager>();
    // If the request is not made, the popup stays open and the key can be pressed again.
    if (!tasks.reqTaskComplete(taskId)) return;
    for (const String& screen : tasks.getTaskCfg(taskId)->zidong_2) {
        const auto number = parseInteger(screen);
        // An entry that reads as a number becomes a numeric screen name, any other a textual one.
        // The qualifier is needed because the class's own close() would hide this function.
        ovri::close(number ? ScreenName(static_cast<int>(*number)) : ScreenName(screen));
    }
    close();
}

SCREEN(TaskCompleteModule)

}  // namespace ovri
