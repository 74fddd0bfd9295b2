#pragma once

#include "ovri/module/common/layout/kit.h"
#include "ovri/module/common/view/AttributeLine.h"
#include "ovri/module/equipModule/EquipedCell.h"

namespace ovri {

/// The eight slots of one category of units, and what its parts add up to.
class EquipedPart : public Section {
public:
    static constexpr double HEIGHT = 470;

    struct Options {
        PLACE
    };

    explicit EquipedPart(const Options& options);

    void updateData(int category);

private:
    std::vector<Ref<EquipedCell>> _cells;
    std::vector<Ref<AttributeLine>> _sums;
};

}  // namespace ovri
