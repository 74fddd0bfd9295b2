#pragma once

#include "ovri/module/commanderModule/view/DetailsCell.h"

namespace ovri {

class Badge;

/// The card of the prosperity level, with a badge while the next can be activated.
class ProsperityLevelCell : public DetailsCell {
public:
    explicit ProsperityLevelCell(const Options& options);

    void updateDatas();

private:
    Ref<Badge> _badge;
};

}  // namespace ovri
