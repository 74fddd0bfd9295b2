#pragma once

#include "engine/picture.h"
#include "widgets/Handler.h"

namespace ovri {

class CountPlate;
struct SkillCfg;

/// The square icon of a skill, with its level and a mark if it is an active one. Its anchor is the centre.
class SkillCell : public Node {
public:
    static constexpr double ITEM_SIZE = 92;

    enum class Tap { Nothing, Tooltip, Upgrade };

    struct Options {
        String name;
        bool showLv = true;
        Tap tap = Tap::Tooltip;
        double size = ITEM_SIZE;  // the cell is scaled as a whole
        bool showBg = true;
        PLACE
        Handler<Int64> click;  // hears the skill's id, in place of tooltip and upgrade
    };

    explicit SkillCell(const Options& options);

    /// An id without a row draws nothing new. The slot is only kept for the owner.
    SkillCell& setItemDatas(Int64 skillId, int level = 0, int slot = 1);
    void updateLevel(int level);
    SkillCell& setLevelVisible(bool visible);

    Int64 getId() const { return _skillId; }
    int getPosIndex() const { return _slot; }
    const SkillCfg* getSkillCfg() const;
    String getName() const;

    SkillCell& onClickSkillCallBack(Handler<Int64> click);
    using Node::setSize;
    void setSize(double side) { setScale(side / ITEM_SIZE); }
    SkillCell& setBgGray(bool gray);
    SkillCell& setBgImg(std::string_view file);

private:
    void onIconClickHandler(Tap tap) const;

    Int64 _skillId = 0;
    int _level = 0;
    int _slot = 1;
    Handler<Int64> _click;
    Ref<Picture> _bg, _image, _activeMark;
    Ref<Node> _levelHolder;
    Ref<CountPlate> _levelPlate;
};

}  // namespace ovri
