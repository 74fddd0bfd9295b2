#pragma once

#include "engine/picture.h"
#include "ovri/data/SkillTables.h"

namespace ovri {

class Text;

/// One of the four pieces of a chip. A tap activates it if the bag has it, and else explains it. Named "piece1" to
/// "piece4".
class ChipCell : public Node {
public:
    enum class State { Missing, Ready, Active };

    struct Options {
        int index = 1;  // 1 and 2 above, 3 and 4 below
        PLACE
    };

    explicit ChipCell(const Options& options);

    void updateCell(const XinPianSkillCfg& chip);
    State getCanActive() const { return _state; }

private:
    void playRewardEffect();
    void playActiveEffect();
    void cleanEffect();
    void onClick() const;

    int _index;
    Int64 _skillId = 0, _itemId = 0;
    State _state = State::Missing;
    Ref<Picture> _line, _frame, _icon;
    Ref<Text> _bonus;
    Ref<Node> _effect;
};

}  // namespace ovri
