#pragma once

#include "ovri/data/ShipTables.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/common/view/EquipAdd.h"

namespace ovri {

/// A carrier's own figures in words, without its equipment, each with what the next level would add.
class ShipProperty : public Node {
public:
    static constexpr double HEIGHT = 200;

    struct Options {
        bool showLv = false;
        bool showAdd = false;     // the gains of the next level
        bool clickSkill = false;  // the skill's name opens its tooltip
        bool showSkillLv = false;
        bool showFull = false;  // the figures of the top level
        PLACE
    };

    explicit ShipProperty(const Options& options);

    /// An unknown type draws nothing new.
    void updateData(Int64 shipId, int level = 0);

private:
    void showSkill(const HangMuCfg& type, int level);

    Options _options;
    Int64 _skillId = 0;
    int _skillLevel = 0;
    Ref<Text> _name, _limit;
    Ref<UIRichText> _skill;
    Ref<EquipAdd> _level;
    std::vector<Ref<EquipAdd>> _figures;
};

}  // namespace ovri
