#pragma once

#include <span>

#include "engine/picture.h"
#include "engine/text.h"
#include "ovri/data/AttributeValue.h"

namespace ovri {

/// Up to five attributes of a unit or a carrier as bars that grow while their values count up. The rows hang from its
/// position.
class ArmoryPropertyMovie : public Node {
public:
    enum class Growth { Plays, Skipped };

    struct Options {
        std::array<double, 3> iconTint{1, 1, 1};
        PLACE
    };

    explicit ArmoryPropertyMovie(const Options& options) : _iconTint(options.iconTint) {}

    /// One length for each attribute, by position.
    void setData(std::span<const AttributeValue> attributes, std::span<const double> lengths,
                 Growth growth = Growth::Plays);

private:
    struct Row {
        AttributeValue attribute;
        double length = 0;
        Ref<Picture> bar;
        Ref<Label> label;
    };

    void showStep(int step, Growth growth);

    std::array<double, 3> _iconTint;
    std::vector<Row> _rows;
};

}  // namespace ovri
