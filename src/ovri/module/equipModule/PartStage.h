#pragma once

#include "engine/picture.h"

namespace ovri {

/// A unit of the category that wears a part, in the light of the workshop. Its anchor is the lower left corner.
class PartStage : public Node {
public:
    struct Options {
        double foot = 0;  // stays clear of the unit
        PLACE
    };

    explicit PartStage(const Options& options);

    void show(int category, Size room);

private:
    double _foot;
    Ref<Picture> _light, _unit;
};

}  // namespace ovri
