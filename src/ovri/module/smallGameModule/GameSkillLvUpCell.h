#pragma once

#include "ovri/data/TrainingTables.h"
#include "ovri/module/common/layout/Text.h"
#include "widgets/UIPushButton.h"

namespace ovri {

class CountPlate;
class ItemCell;

/// A skill of the training camp in the list: its level, its five talents, and the way to the next level.
class GameSkillLvUpCell : public Node {
public:
    GameSkillLvUpCell();

    void show(const XunLianYing_JiNengCfg& skill);

private:
    struct Talent {
        Ref<ItemCell> icon;
        Ref<Picture> mark;  // it can be learned now
        Ref<CountPlate> level;
    };

    void showTalent(const Talent& talent, int neededLevel, Int64 id);
    void raise() const;

    Int32 _id = 0;
    Ref<ItemCell> _icon;
    Ref<CountPlate> _level;
    std::vector<Talent> _talents;
    Ref<UIPushButton> _button;
    Ref<Text> _caption, _cost, _top;
};

}  // namespace ovri
