#pragma once

#include <array>

#include "ovri/module/common/layout/Text.h"

namespace ovri {

/// The five resources of a battle or scout report, in the order of their icons.
std::array<double, 5> resourcesOf(const auto& report) {
    const auto real = [](Int64 amount) { return static_cast<double>(amount); };
    return {real(report.baoshi), real(report.tie), real(report.you), real(report.tong), real(report.gui)};
}

double resourceSum(const auto& report) {
    double sum = 0;
    for (const double amount : resourcesOf(report)) sum += amount;
    return sum;
}

/// A resource's icon with an amount beside it.
class FightResourceCell : public Node {
public:
    struct Options {
        int index = 1;  // 1 to 5
        PLACE
    };

    explicit FightResourceCell(const Options& options);

    FightResourceCell& updateCell(String text);

private:
    Ref<Text> _amount;
};

/// All five side by side, each amount as `write` gives it.
void putResources(Node& section, const std::array<double, 5>& amounts, const std::function<String(double)>& write);

}  // namespace ovri
