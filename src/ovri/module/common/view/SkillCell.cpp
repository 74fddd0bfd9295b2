/*
 * Builds all parts of a skill icon once in the constructor, then refills them through
 * setItemDatas(). The parts are laid out for a side of 92, and any other size is reached by
 * scaling the node. Id, level and slot are kept in the cell, because the tap handler reads them
 * when the tap comes. The setters return the cell so that calls can be chained.
 */
#include "ovri/module/common/view/SkillCell.h"

#include "ovri/data/SkillTables.h"
#include "ovri/module/commanderModule/SkillUpgradeData.h"
#include "ovri/module/common/manager/AlertManager.h"
#include "ovri/module/common/view/CountPlate.h"
#include "ovri/module/language.h"
#include "ovri/module/screens.h"
#include "ovri/util/NodeUtil.h"
#include "widgets/onTap.h"

namespace ovri {
namespace {

constexpr double MIDDLE = SkillCell::ITEM_SIZE / 2, RIM = 6;

}  // namespace

SkillCell::SkillCell(const Options& options) : _click(options.click) {
    setName(options.name);
    // Two overloads are at work: this one sets the box to 92 by 92, the next one only scales it.
    // An option of 46 gives a scale of 0.5, and the positions inside stay valid.
    setSize(Size{ITEM_SIZE, ITEM_SIZE});
    setSize(options.size);
    setAnchor(CENTER);
    setCascade(true);
    _bg = put<Picture>(*this, {.file = "#common/skillCellBg.png", .x = MIDDLE, .y = MIDDLE});
    _bg->setVisible(options.showBg);
    _image = put<Picture>(*this, {.x = MIDDLE, .y = MIDDLE});

    _activeMark =
        put<Picture>(*this, {.file = "#common/skill_typeBg.png", .x = RIM, .fromTop = RIM, .anchor = TOP_LEFT});
    centreInParent(put<Label>(_activeMark, {.text = getLang("common_10012"), .size = 14}));
    _activeMark->setCascade(true);
    _activeMark->setVisible(false);

    // The level plate has a holder of its own, so setLevelVisible() and updateLevel() do not
    // interfere: a level can be written while it is hidden.
    _levelHolder = put<Node>(*this);
    _levelHolder->setCascade(true);
    _levelPlate =
        put<CountPlate>(_levelHolder, {.x = ITEM_SIZE - RIM, .y = RIM, .width = ITEM_SIZE - 2 * RIM, .height = 20});
    setLevelVisible(options.showLv);

    // With Nothing no tap handler is attached at all, so a click function is not called either,
    // even one set later.
    if (options.tap == Tap::Nothing) return;
    onTap(*this, {.press = Press::Brighten, .look = _bg}, [this, tap = options.tap] { onIconClickHandler(tap); });
}

// All three values are stored before the row is looked up. For an unknown id getId() returns the
// new id, while image, mark and level plate keep showing the previous skill.
SkillCell& SkillCell::setItemDatas(Int64 skillId, int level, int slot) {
    _skillId = skillId;
    _level = level;
    _slot = slot;
    if (const SkillCfg* skill = getSkillCfg()) {
        _image->setPicture(skill->iconPath());
        _activeMark->setVisible(skill->type == SkillCfg::ACTIVE);
        updateLevel(level);
    }
    return *this;
}

void SkillCell::updateLevel(int level) {
    _level = level;
    _levelPlate->show(getLang("common_role_level", level));
}

SkillCell& SkillCell::setLevelVisible(bool visible) {
    _levelHolder->setVisible(visible);
    return *this;
}

const SkillCfg* SkillCell::getSkillCfg() const {
    return row<SkillCfg>(_skillId);
}

String SkillCell::getName() const {
    const SkillCfg* skill = getSkillCfg();
    return skill ? skill->name : String();
}

// A click function of the owner comes before both built-in reactions. The tooltip also gets the
// level, so updateLevel() changes what it is told even without new item data.
void SkillCell::onIconClickHandler(Tap tap) const {
    if (_click) return _click(_skillId);
    if (tap == Tap::Upgrade) return open("SkillUpgradeMod", SkillUpgradeData{_skillId});
    the<AlertManager>().showSkillTipsAlert("SkillCell", _skillId, _level);
}

SkillCell& SkillCell::onClickSkillCallBack(Handler<Int64> click) {
    _click = std::move(click);
    return *this;
}

// Only the skill's image turns grey; the background picture, the mark and the level keep their
// colours.
SkillCell& SkillCell::setBgGray(bool gray) {
    setGray(_image, gray);
    return *this;
}

SkillCell& SkillCell::setBgImg(std::string_view file) {
    _bg->setPicture(file);
    return *this;
}

}  // namespace ovri
