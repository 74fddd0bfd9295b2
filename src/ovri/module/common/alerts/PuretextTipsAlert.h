#pragma once

#include "engine/node.h"

namespace ovri {

/// A tooltip of wrapped text, or around a ready node. Its height follows the content.
class PuretextTipsAlert : public Node {
public:
    PuretextTipsAlert(const String& text, double textSize, double width);
    PuretextTipsAlert(const Ref<Node>& content, double width);
};

}  // namespace ovri
