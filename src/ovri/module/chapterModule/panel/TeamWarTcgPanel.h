#pragma once

#include "ovri/module/common/TabWindow.h"
#include "ovri/module/common/layout/kit.h"

namespace ovri {

class TeamWarTcgCell;

/// What the own legion has learnt for the legion war.
class TeamWarTcgPanel : public TabPage {
public:
    explicit TeamWarTcgPanel(Borrowed<Node> window);

    void refresh() override;

private:
    void registerAll() override;
    void putBonuses(Column& column);

    Ref<Text> _gold;
    std::vector<Ref<TeamWarTcgCell>> _technologies;
    std::vector<Ref<Text>> _bonuses;
};

}  // namespace ovri
