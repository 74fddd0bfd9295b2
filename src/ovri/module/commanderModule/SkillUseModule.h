#pragma once

#include "ovri/module/UIModule.h"

namespace ovri {

class Countdown;
class SkillCell;
class Text;
class UIPushButton;

/// One active skill, below the picker: its effect, cooldown and buff. It uses the skill, or leads to the chips that
/// make it usable.
class SkillUseModule : public UIModule {
private:
    void registerAll() override;
    void doLoad(const LoadData& data) override;
    void doUnLoad(const LoadData&, Unload) override;
    void build();
    void refresh();
    void showCooldown();
    bool isBuffInEffect() const;
    void use() const;

    Int64 _skillId = 0;
    bool _isUsable = false;
    Ref<SkillCell> _icon;
    Ref<Text> _effect, _buffLine;
    Ref<Countdown> _cooldown;
    Ref<UIPushButton> _button;
};

}  // namespace ovri
