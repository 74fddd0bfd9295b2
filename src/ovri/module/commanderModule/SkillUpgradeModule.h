#pragma once

#include "ovri/module/UIModule.h"

namespace ovri {

class UIPushButton;

/// Raises one chip by a level, and stays open for the next. It is opened with a SkillUpgradeData.
class SkillUpgradeModule : public UIModule {
private:
    void registerAll() override;
    void doLoad(const LoadData& data) override;
    void updateDatas();
    void onClickBtnUpgrade() const;
    void onUpgraded();

    Int64 _skillId = 0;
    Ref<Node> _panel, _content;
    Ref<UIPushButton> _upgrade;
};

}  // namespace ovri
