#pragma once

#include "ovri/module/UIModule.h"

namespace ovri {

/// The assistant tells a beginner that a troop has gathered its load, and leads him to his troops.
class GatherCompleteModule : public UIModule {
public:
    GatherCompleteModule();

private:
    void doLoad(const LoadData& data) override;
};

}  // namespace ovri
