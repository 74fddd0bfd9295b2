#pragma once

#include "ovri/module/common/layout/Section.h"

namespace ovri {

/// One kind of reward of a war: what it is given for, and the items, if there are any.
class WarCenterRewardCell : public Section {
public:
    WarCenterRewardCell(const String& title, const String& description, std::span<const Int64> items);
};

}  // namespace ovri
