/*
 * Builds one row of the skill list and keeps it up to date. The constructor creates the nodes
 * once; show() then fills them for a skill and remembers its id, which the taps, the button and
 * the event handler go by. Levels and learned talents are read from the manager at each use, so an
 * answer from the server reaches the row by a new call of show(). A press of the button only sends
 * a request or names what is still needed, and changes nothing in the row itself.
 */
#include "ovri/module/smallGameModule/GameSkillLvUpCell.h"

#include "engine/format.h"
#include "ovri/manager/CommanderListManager.h"
#include "ovri/module/common/view/CountPlate.h"
#include "ovri/module/common/view/ItemCell.h"
#include "ovri/module/language.h"
#include "ovri/module/screens.h"
#include "ovri/module/smallGameModule/GameTianFuData.h"
#include "ovri/util/NumberFormat.h"
#include "widgets/onTap.h"

namespace ovri {
namespace {

constexpr Size ROW{632, 110};
constexpr double PLATE_HEIGHT = 104, MIDDLE = ROW.height / 2;
constexpr double ICON_X = 56, TALENTS_X = 146, TALENT_GAP = 80, TALENT_SIDE = 0.7 * ItemCell::ITEM_SIZE, BUTTON_X = 562;
constexpr std::size_t TALENTS = 5;

const TrainingCamp& camp() {
    return the<CommanderListManager>().getSmallGameInfo();
}

/// On the lower edge of an icon, but no smaller where the icon is.
Ref<CountPlate> putLevel(Node& row, double iconX, double side) {
    // The plate stays 3 inside the icon on both sides and is raised by as much from its lower
    // edge.
    constexpr double RIM = 3;
    return put<CountPlate>(
        row,
        {.x = iconX + side / 2 - RIM, .y = MIDDLE - side / 2 + RIM, .width = side - 2 * RIM, .height = 22, .z = 1});
}

}  // namespace

GameSkillLvUpCell::GameSkillLvUpCell() {
    setSize(ROW);
    put<Picture>(*this, {.file = "#common/bg7.png",
                         .insets = CELL_SCALE9_1,
                         .x = ROW.width / 2,
                         .y = MIDDLE,
                         .width = ROW.width,
                         .height = PLATE_HEIGHT});
    _icon = put<ItemCell>(*this, {.canClick = false, .x = ICON_X, .y = MIDDLE});
    _icon->setName("skill");
    _level = putLevel(*this, ICON_X, ItemCell::ITEM_SIZE);
    // The centres lie at 146, 226, 306, 386 and 466. The button begins at 562 - 62 = 500, so a
    // wider gap or a sixth talent would run into it.
    for (std::size_t place = 0; place < TALENTS; ++place) {
        const double x = TALENTS_X + static_cast<double>(place) * TALENT_GAP;
        const auto icon = put<ItemCell>(*this, {.canClick = false, .size = TALENT_SIDE, .x = x, .y = MIDDLE});
        icon->setName(join("talent", place + 1));
        const Point middle = icon->size().centre();
        const auto mark =
            put<Picture>(icon, {.file = "image/common/install_select.png", .x = middle.x, .y = middle.y, .z = 1});
        _talents.push_back({icon, mark, putLevel(*this, x, TALENT_SIDE)});
    }
    _button = put<UIPushButton>(
        *this, {.name = "raise", .x = BUTTON_X, .y = MIDDLE, .width = 124, .height = 64, .click = [this] { raise(); }});
    // The lines are children of the button and move with it. Caption and cost share it as a pair,
    // while the third line takes the middle alone at the highest level.
    const auto putLine = [this](double y, double size) {
        return put<Text>(_button, {.size = size, .align = Align::Centre, .y = y, .width = 110});
    };
    _caption = putLine(12, 20);
    _cost = putLine(-12, 16);
    _top = putLine(0, 20);

    // The row renews itself here, because the window does not reload its list after these two
    // answers. Before the first show() the id is 0, and without a table row for it nothing
    // happens.
    addEvent({{.opcode = HunterSkillUpRsp::opcode}, {.opcode = HunterTalentActRsp::opcode}}, [this] {
        if (const auto* skill = row<XunLianYing_JiNengCfg>(_id)) show(*skill);
    });
}

void GameSkillLvUpCell::show(const XunLianYing_JiNengCfg& skill) {
    _id = skill.id;
    const int level = campSkillLevel(camp().skillList, _id);
    _icon->setImageUrl(skill.iconPath());
    // A skill at level 0 whose conditions are met keeps its colours, to tell it from one that is
    // still locked.
    _icon->setBgGray(level == 0 && !isOpen(skill, camp().skillList));
    // Hidden first, so that a level shown earlier does not stay behind for a skill at level 0.
    _level->setVisible(false);
    if (level > 0) _level->show(join("Lv.", level));
    // The flag sends the popup to its skill view, which makes no use of the talent id, so the 1
    // has no effect there.
    onTap(_icon, {.swallow = false},
          [id = _id] { open("GameTianFuLearnMod", GameTianFuData{.id = id, .tianFuId = 1, .isNotTianFu = true}); });
    // Each entry holds the skill level needed and then the talent's id. The bound keeps the index
    // inside both the table's list and the five places built.
    for (std::size_t place = 0; place < std::min(TALENTS, skill.tianfu.size()); ++place)
        showTalent(_talents[place], static_cast<int>(skill.tianfu[place][0]), skill.tianfu[place][1]);

    // No cost means that there is no further level: the button turns grey and one line replaces
    // the other two.
    const auto cost = skill.costAfter(level);
    _button->setGray(!cost);
    _caption->setText(cost ? getLang("smallGame_13") : "", COLOR_TAB_ON);
    _cost->setText(cost ? getLang("smallGame_14", shortNumber(static_cast<double>(*cost))) : "", COLOR_TAB_ON);
    _top->setText(cost ? "" : getLang("smallGame_12"), COLOR_TAB_ON);
}

// A talent is in one of three states. With level 10 needed and the skill at 7, the icon is grey
// with a plate "Lv.10"; at 10 the mark replaces the plate; once learned, the icon has its colours
// and neither of them.
void GameSkillLvUpCell::showTalent(const Talent& talent, int neededLevel, Int64 id) {
    const bool isLearned = std::ranges::count(camp().talentList, id) > 0;
    const bool isInReach = campSkillLevel(camp().skillList, _id) >= neededLevel;
    if (const auto* cfg = row<TianFuCfg>(id)) talent.icon->setImageUrl(cfg->iconPath());
    talent.icon->setBgGray(!isLearned);
    talent.mark->setVisible(!isLearned && isInReach);
    talent.level->setVisible(false);
    if (!isLearned && !isInReach) talent.level->show(join("Lv.", neededLevel), COLOR_6);
    onTap(talent.icon, {.swallow = false},
          [skill = _id, id] { open("GameTianFuLearnMod", GameTianFuData{.id = skill, .tianFuId = id}); });
}

// The new level appears only when the server's answer arrives.
void GameSkillLvUpCell::raise() const {
    const auto* skill = row<XunLianYing_JiNengCfg>(_id);
    if (!skill) return;
    if (isOpen(*skill, camp().skillList)) return the<CommanderListManager>().HunterSkillUpReq(static_cast<UInt32>(_id));
    // Only the first condition is named to the player. front() needs a list that is not empty, so
    // isOpen must not refuse a skill that has no conditions.
    const auto& [neededId, neededLevel] = skill->qianzhiskill.front();
    const auto* needed = row<XunLianYing_JiNengCfg>(neededId);
    showKey("smallGame_16", needed ? needed->name : "", neededLevel);
}

}  // namespace ovri
