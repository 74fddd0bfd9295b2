#pragma once

#include "engine/node.h"

namespace ovri {

/// A tooltip of one line on a picture of fixed size.
class PropertyTipsAlert : public Node {
public:
    explicit PropertyTipsAlert(const String& text);
};

}  // namespace ovri
