#pragma once

#include "engine/picture.h"
#include "widgets/Handler.h"

namespace ovri {

class SkillCell;
class Text;

/// One of the commander's skills at the level of its chip, with a name and a description below. Its place is that of
/// the icon's centre.
class JieSuoSkillCell : public Node {
public:
    struct Options {
        String name;
        bool showLv = true;
        bool canClick = true;
        PLACE
        Handler<Int64> click;  // hears the skill's id, in place of its tooltip
    };

    explicit JieSuoSkillCell(const Options& options);

    JieSuoSkillCell& updateCellInfo(Int64 skillId, String name, String description = {});
    void setGray(bool gray);

private:
    Ref<SkillCell> _icon;
    Ref<Text> _name, _description;
};

}  // namespace ovri
