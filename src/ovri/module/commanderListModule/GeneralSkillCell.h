#pragma once

#include "engine/node.h"
#include "ovri/manager/CommanderListManager.h"

namespace ovri {

class SkillCell;
class Text;

/// A skill slot in the detail window of a general. A tap opens the window that raises it.
class GeneralSkillCell : public Node {
public:
    struct Options {
        PLACE
    };

    explicit GeneralSkillCell(const Options&);

    /// For a general of that quality. There is no level for a skill that has never been raised.
    void show(const GeneralSkill& slot, std::optional<int> level, int quality);

private:
    void openSkill() const;

    GeneralSkill _slot;
    bool _isLearnt = false;
    Ref<SkillCell> _icon;
    Ref<Text> _caption;
    Ref<Node> _strategyMark;
};

}  // namespace ovri
