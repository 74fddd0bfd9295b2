#pragma once

#include "ovri/module/common/BurstModule.h"

namespace ovri {

/// Celebrates a piece of a chip, and offers the way to where it is activated. It is opened with the item's id, as a
/// number or as the index of a TabData.
class GetSkillChipModule : public BurstModule {
private:
    void doLoad(const LoadData& data) override;
    void goToActive(const String& model);
};

}  // namespace ovri
