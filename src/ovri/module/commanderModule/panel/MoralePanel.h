#pragma once

#include "ovri/module/common/TabWindow.h"

namespace ovri {

class Bar;
class Text;

/// The morale of the troops, and what it costs them.
class MoralePanel : public TabPage {
public:
    explicit MoralePanel(Borrowed<Node> container);
    void refresh() override;

private:
    Ref<Bar> _bar;
    Ref<Picture> _icon;
    Ref<Text> _state, _effects;
};

}  // namespace ovri
