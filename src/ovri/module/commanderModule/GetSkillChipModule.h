#pragma once

#include "ovri/module/UIModule.h"

namespace ovri {

struct DaoJbiaoCfg;

/// Celebrates a piece of a chip, and offers the way to where it is activated. It is opened with the item's id, as a
/// number or as the index of a TabData.
class GetSkillChipModule : public UIModule {
private:
    void toAdd() override;
    void showEffect() override {}
    void doLoad(const LoadData& data) override;
    void putPiece(const DaoJbiaoCfg& item);
    void goToActive(const String& model);

    Ref<Node> _stage;
};

}  // namespace ovri
