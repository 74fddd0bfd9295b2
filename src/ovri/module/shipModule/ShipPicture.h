#pragma once

#include "engine/picture.h"
#include "ovri/data/ShipTables.h"

namespace ovri {

/// A carrier on its patch of sea, with a tag that says whether it is at its berth. Its anchor is the centre.
class ShipPicture : public Node {
public:
    struct Options {
        String name;
        std::optional<double> scale;  // else larger on tall phones
        PLACE
    };

    explicit ShipPicture(const Options& options);

    void show(const HangMuCfg& type, std::optional<UInt16> status = {});

private:
    Ref<Picture> _ship, _state;
};

}  // namespace ovri
