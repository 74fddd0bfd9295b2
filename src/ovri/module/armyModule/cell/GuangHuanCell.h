#pragma once

#include "engine/picture.h"
#include "engine/text.h"

namespace ovri {

/// The mark of a unit's aura, with its level. A touch tells what it does. Its anchor is the centre.
class GuangHuanCell : public Node {
public:
    static constexpr double SIDE = 40;

    struct Options {
        String name;
        PLACE
    };

    explicit GuangHuanCell(const Options& options);

    /// The tip names that unit, or with 0 the aura itself.
    void updateUI(Int64 unitId, Int32 auraKey);

private:
    void showTip() const;

    Int64 _unitId = 0;
    Int32 _auraKey = 0;
    Ref<Picture> _icon;
    Ref<Label> _level;
};

}  // namespace ovri
