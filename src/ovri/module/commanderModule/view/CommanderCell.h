#pragma once

#include "ovri/module/commanderModule/view/DetailsCell.h"

namespace ovri {

/// The card of the command level, which it also raises.
class CommanderCell : public DetailsCell {
public:
    explicit CommanderCell(const Options& options);

    void updateDatas();
};

}  // namespace ovri
