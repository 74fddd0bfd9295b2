#pragma once

#include "ovri/module/UIModule.h"

namespace ovri {

class ActivityIcons;
class ArmyTaskIconsAlert;
class BuildIconsAlert;
class ProsperityAlert;
class StatusIcons;
class TaskBar;

/// The icons that lie over the scene, inside the frame of the main screen. It tells each group when to redraw, and
/// shows those that belong to the scene.
class MainIconsModule : public UIModule {
public:
    MainIconsModule();

    /// The chat window borrows the calls from other players while it is open; without a window they come back.
    void resetIcons(Node* window);

private:
    void registerAll() override;
    void listenForQueues();
    void listenForTasks();
    void listenForActivities();
    void listenForStatus();
    void doLoad(const LoadData&) override;
    void changeScene();
    void showGroupsOfScene();

    Ref<ActivityIcons> _activities;
    Ref<StatusIcons> _status;
    Ref<TaskBar> _taskBar;
    Ref<BuildIconsAlert> _queues;
    Ref<ArmyTaskIconsAlert> _armyTasks;
    Ref<ProsperityAlert> _prosperity;
};

}  // namespace ovri
