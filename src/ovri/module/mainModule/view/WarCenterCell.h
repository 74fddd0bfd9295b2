#pragma once

#include "ovri/manager/warSchedule.h"
#include "ovri/module/common/view/BaseChapterCell.h"

namespace ovri {

/// One of the recurring wars: whether it runs or soon will, its rules, its rewards, and the way in.
class WarCenterCell : public BaseChapterCell {
public:
    void show(War war);

private:
    void onClickedCallback() override;
    void showTime(Node& face, Node& enterButton);

    War _war = War::Legion;
    Ref<Node> _face;
};

}  // namespace ovri
