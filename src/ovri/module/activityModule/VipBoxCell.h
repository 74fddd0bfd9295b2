#pragma once

#include "engine/picture.h"
#include "ovri/data/ActivityRewardTables.h"

namespace ovri {

/// A VIP chest to choose. Its anchor is the centre.
class VipBoxCell : public Node {
public:
    static constexpr Size SIZE{156, 164};

    struct Options {
        Int64 box = 1;
        PLACE
        Callback chosen;
    };

    explicit VipBoxCell(const Options& options);

    void setMenuSelected(bool selected) { _light->setVisible(selected); }
    /// In which its name is written.
    static Colour colourOf(Int64 box);

private:
    Ref<Picture> _light;
};

}  // namespace ovri
