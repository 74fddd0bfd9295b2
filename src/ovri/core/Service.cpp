#include "ovri/core/Service.h"

#include "engine/log.h"

namespace ovri {

void Service::start() {
    revive();
    load();
    setUp();
}

void Service::dispose() {
    if (isDisposed()) return;
    // Nothing of the last player may survive, not even when the farewell fails.
    guarded([this] { tearDown(); });
    Processable::dispose();
    forget();
}

}  // namespace ovri
