#pragma once

#include "ovri/module/activityModule/ActivityPanel.h"
#include "ovri/module/activityModule/QinLaoCell.h"
#include "widgets/ListOf.h"

namespace ovri {

class Badge;
class UICheckBoxButtonGroup;

/// The gathering contest: for each resource a ranking with prizes, and amounts that earn something.
class QinLaoPanel : public ActivityPanel {
public:
    QinLaoPanel(Borrowed<Node> window, const ActState& activity);

    void updatePanel() override;

private:
    void doLoad(const LoadData& data) override;
    void putTabs();
    void showTab();
    QinLaoCell::Tab tab() const;
    void look(int resource) const;

    Ref<UICheckBoxButtonGroup> _tabs;
    Ref<Badge> _ranksReady, _amountsReady;
    Ref<Node> _preview;
    Ref<ListOf<QinLaoCell, ActDetail>> _list;
};

}  // namespace ovri
