#pragma once

#include "engine/picture.h"

namespace ovri {

/// A unit of the category that wears a part, in the light of the workshop. Its anchor is the lower left corner.
class PartStage : public Node {
public:
    struct Options {
        PLACE
    };

    explicit PartStage(const Options& options);

    /// With too little room there is only the light.
    void show(int category, Size room);

private:
    Ref<Picture> _light, _unit;
};

}  // namespace ovri
