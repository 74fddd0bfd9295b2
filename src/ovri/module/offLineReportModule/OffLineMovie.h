#pragma once

#include <array>

#include "engine/picture.h"
#include "ovri/module/common/layout/Text.h"

namespace ovri {

/// The bar chart of what was produced while the player was away: five resources, and the gatherings completed.
class OffLineMovie : public Node {
public:
    static constexpr int COLUMNS = 6;

    struct Options {
        PLACE
    };

    explicit OffLineMovie(const Options& options);

    /// Lets the bars grow to those heights while their numbers count up.
    void setData(const std::array<Int64, COLUMNS>& values, const std::array<double, COLUMNS>& heights);
    void stop();

private:
    void showStep(int step);

    std::array<Int64, COLUMNS> _values{};
    std::array<double, COLUMNS> _heights{};
    std::array<Ref<Picture>, COLUMNS> _bars;
    std::array<Ref<Text>, COLUMNS> _labels;
};

}  // namespace ovri
