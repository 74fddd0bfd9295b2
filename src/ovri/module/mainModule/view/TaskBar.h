#pragma once

#include "engine/picture.h"
#include "ovri/net/Proto/Task.h"

namespace ovri {

class BlendMovie;
class UIRichText;

/// The player's first task: red while it runs, and a tap leads to where it is done; then green, and a tap claims it.
class TaskBar : public Picture {
public:
    struct Options {
        PLACE
    };

    explicit TaskBar(const Options& options);

    /// After a change of scene or of the option.
    void updateQuickTask();
    /// After news of the tasks. It shows the bar on any scene.
    void updateTaskInfo();
    void playCompleteEffect();

private:
    void clear();
    void setEffects(bool light, bool blink);
    Ref<BlendMovie> playGleam(const char* frames, int plays);
    void announce(Int32 taskId);
    void doTaskTouchFun();

    Ref<UIRichText> _label;
    Ref<Picture> _blink;
    Ref<BlendMovie> _light;
    std::optional<TaskInfo> _task;
    std::optional<Int32> _announced;
};

}  // namespace ovri
