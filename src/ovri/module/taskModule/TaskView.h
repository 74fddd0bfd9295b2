#pragma once

#include "ovri/module/taskModule/TaskCell.h"

namespace ovri {

/// One section of the main line: its title and its tasks.
class TaskView : public Section {
public:
    TaskView();

    void show(int section);

private:
    std::vector<Ref<TaskCell>> _cells;
};

}  // namespace ovri
