#include "ovri/core/Processable.h"

#include <utility>

namespace ovri {

void Processable::dispose() {
    _isLoaded = false;
    Owner::dispose();
}

void Processable::load() {
    if (!std::exchange(_isLoaded, true)) registerAll();
}

void Processable::unload() {
    if (std::exchange(_isLoaded, false)) removeAllEvents();
}

}  // namespace ovri
