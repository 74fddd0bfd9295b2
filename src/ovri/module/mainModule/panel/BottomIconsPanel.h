#pragma once

#include "ovri/module/BasePage.h"
#include "ovri/util/WorldUtil.h"

namespace ovri {

class MainIconCell;
class UIScrollView;

/// The bar along the bottom: the key between base and world, and the row of function icons that scrolls beside it.
class BottomIconsPanel : public BasePage {
public:
    explicit BottomIconsPanel(Borrowed<Node> container);

    void refreshWorldIcon(SceneId scene);

    // For the tutorial
    void layoutPost();
    /// The second word of its message is where the row goes.
    void setScollPosX(const std::vector<String>& message);
    void setScrollEnabled(bool enabled);

private:
    void doLoad(const LoadData&) override;
    void toggleScene();

    Ref<MainIconCell> _toggle;
    Ref<UIScrollView> _view;
    std::vector<Ref<MainIconCell>> _icons;
};

}  // namespace ovri
