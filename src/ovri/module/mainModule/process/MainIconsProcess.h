#pragma once

#include "ovri/core/Processable.h"

namespace ovri {

/// Keeps the counts on the main screen's icons up to date, gives four of them their actions, and announces a rise in
/// level, rank or prosperity.
class MainIconsProcess : public Processable {
public:
    using Processable::load;
    using Processable::unload;

private:
    void registerAll() override;
};

}  // namespace ovri
