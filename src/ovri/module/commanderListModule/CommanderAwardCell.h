#pragma once

#include "engine/node.h"

namespace ovri {

/// A prize of the general draw, with its name below. It glows when a crit has changed its amount.
class CommanderAwardCell : public Node {
public:
    struct Options {
        Int64 itemId = 0;
        Int64 amount = 0;
        Int64 tableAmount = 0;
        PLACE  // of the middle of the icon
    };

    explicit CommanderAwardCell(const Options& options);
};

}  // namespace ovri
