#pragma once

#include "ovri/module/UIModule.h"

namespace ovri {

/// The band that celebrates a new level, with three bars that count up. It takes no touches, and closes by itself.
class RoleLevelChangeModule : public UIModule {
private:
    void doLoad(const LoadData& data) override;
    void dimResult();
    void putLevel(Node& band, int level);
};

}  // namespace ovri
