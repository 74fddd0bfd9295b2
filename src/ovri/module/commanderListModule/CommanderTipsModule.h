#pragma once  // No screen uses this; the gallery shows it.

#include "engine/node.h"

namespace ovri {

/// The bare plate of a tip about a general, for its owner to fill.
class CommanderTipsModule : public Node {
public:
    struct Options {
        PLACE
    };

    explicit CommanderTipsModule(const Options&) {}

    void showAlert(String alertType);
    void clear() { removeChildren(); }
    const String& alertType() const { return _alertType; }

private:
    String _alertType;
};

}  // namespace ovri
