#pragma once

#include "engine/node.h"

namespace ovri {

/// The card of a general as he would be recruited: portrait, motto, attributes and skills.
class CommanderTipsAlert : public Node {
public:
    explicit CommanderTipsAlert(Int64 generalId);
};

}  // namespace ovri
