#pragma once

#include "engine/picture.h"
#include "ovri/data/ResearchTables.h"
#include "ovri/module/common/layout/ListRow.h"

namespace ovri {

/// The card of a scientist: portrait, effect, and what the activation asks for. It stands on its lower left corner.
class ScientistCell : public Node {
public:
    static constexpr Size SIZE{640, 660};

    explicit ScientistCell(const KeXueJiaCfg& scientist);
    void refresh();

private:
    KeXueJiaCfg _cfg;
    Ref<Picture> _stamp;
    Ref<Text> _costTitle, _cost;
};

}  // namespace ovri
