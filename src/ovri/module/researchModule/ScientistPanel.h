#pragma once

#include "ovri/module/common/Badge.h"
#include "ovri/module/common/TabWindow.h"
#include "ovri/module/researchModule/ScientistCell.h"
#include "widgets/UINewPageView.h"

namespace ovri {

/// The deck of the scientists' cards, turned by a swipe or by the keys at its sides.
class ScientistPanel : public TabPage {
public:
    explicit ScientistPanel(Borrowed<Node> container);
    void refresh() override;
    void turnToFirstInactive();

private:
    void updateControls();
    void activeClickHandler();

    std::vector<Ref<ScientistCell>> _cells;
    std::vector<Ref<Picture>> _dots;
    Ref<UINewPageView> _pageView;
    Ref<Badge> _leftTag, _rightTag;
    Ref<UIPushButton> _activeBtn;
};

/// How many scientists with an id from `first` to `last` could be activated now.
int readyScientists(int first = 1, int last = INT32_MAX);

}  // namespace ovri
