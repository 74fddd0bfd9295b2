#pragma once

#include "engine/picture.h"
#include "ovri/net/Proto/ArmyRecords.h"

namespace ovri {

/// The general of one slot in a fight's header, or the empty place for one. It lies around its position.
class FightJiangLingCell : public Node {
public:
    struct Options {
        int slot = 1;
        GeneralUnit general;  // id 0: nobody
        PLACE
    };

    explicit FightJiangLingCell(const Options& options);

    /// A flash, if there is a general.
    void showLight();

private:
    Ref<Picture> _light;
};

}  // namespace ovri
