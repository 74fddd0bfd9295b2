#pragma once

#include "engine/node.h"

namespace ovri {

class UIPushButton;

/// The bar below the buffs, which leads to more of them. It folds away, and tells so by ARMORY_SHOW_CHANGE.
class GainBuffChangeUI : public Node {
public:
    explicit GainBuffChangeUI(const Options& options);

private:
    void toggle();

    Ref<Node> _content;
    Ref<UIPushButton> _hideBtn;
};

}  // namespace ovri
