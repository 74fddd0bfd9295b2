#pragma once

#include "ovri/manager/CommanderListManager.h"
#include "ovri/module/common/Popup.h"
#include "ovri/module/common/layout/kit.h"

namespace ovri {

struct JinengShengjiCfg;

/// Raises one skill of a general, a level for each tap. It is opened with a GeneralSkill.
class SkillStepModule : public PopupModule {
protected:
    enum class Purpose { Activate, Raise };

    explicit SkillStepModule(Purpose purpose) : _purpose(purpose) {}

private:
    void registerAll() override;
    void doLoad(const LoadData& data) override;
    void refresh();
    /// Whether the general and the bag have what that level takes.
    bool showNeeds(const JinengShengjiCfg* step, int quality);
    void showCap(int level, int quality);

    Purpose _purpose;
    GeneralSkill _slot;
    Ref<Fact> _level, _effect;
    Ref<Text> _quality, _cap;
    Ref<ButtonRow> _costs;
    Ref<UIPushButton> _button;
};

/// For a strategy skill that the general has not learnt yet.
class SkillJiHuoModule : public SkillStepModule {
public:
    SkillJiHuoModule() : SkillStepModule(Purpose::Activate) {}
};

/// For every other skill.
class SkillLvUpModule : public SkillStepModule {
public:
    SkillLvUpModule() : SkillStepModule(Purpose::Raise) {}
};

}  // namespace ovri
