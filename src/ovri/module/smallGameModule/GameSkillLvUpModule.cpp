/*
 * Shows the skills in a scrolling list under the two attack values and the experience left. The
 * order of the skills is worked out on loading and on a full state from the server, and the list
 * draws its rows from that order. Answers to a single upgrade renew only the figures at the top,
 * since the rows listen for themselves; so a skill that has just become complete keeps its place
 * under the player's finger.
 */
#include "ovri/module/smallGameModule/GameSkillLvUpModule.h"

#include <algorithm>

#include "ovri/manager/CommanderListManager.h"
#include "ovri/module/common/alerts/Window.h"
#include "ovri/module/common/layout/keys.h"
#include "ovri/module/language.h"
#include "ovri/util/NumberFormat.h"
#include "ovri/util/UIEffects.h"

namespace ovri {
namespace {

constexpr Size PANEL{639, 441}, LIST{632, 275};
constexpr double DIM = 150;
constexpr double LINE_1 = 28, LINE_2 = 58, LIST_TOP = 82, EXPERIENCE_X = 450, KEY_Y = 43;

const TrainingCamp& camp() {
    return the<CommanderListManager>().getSmallGameInfo();
}

/// At the highest level, with all talents. The first skill is never put away.
bool isComplete(const XunLianYing_JiNengCfg& skill) {
    // Its id is tested first, so it stays among the incomplete skills even at its highest level
    // with all talents learned.
    if (skill.id == XunLianYing_JiNengCfg::DRONE) return false;
    // The second number of an entry is the talent's id. A skill without talents passes this test
    // and is complete at its highest level.
    const auto isLearned = [](const IdAmount& talent) { return std::ranges::count(camp().talentList, talent[1]) > 0; };
    return !skill.costAfter(campSkillLevel(camp().skillList, skill.id)) && std::ranges::all_of(skill.tianfu, isLearned);
}

}  // namespace

void GameSkillLvUpModule::registerAll() {
    addEvent<HunterInfoRsp>([this] { putInOrder(); });
    addEvent<HunterSkillUpRsp>([this] {
        showKey("team_1124");
        refresh();
    });
    addEvent<HunterTalentActRsp>([this] {
        showKey("smallGame_11");
        refresh();
    });
    // The battle goes on behind the window.
    addEvent({{.opcode = HunterKillMonsterRsp::opcode}, {.opcode = HunterWaveEndRsp::opcode}}, [this] { refresh(); });
}

// The panel must come first, because putInOrder() reloads the list and writes to the texts that it
// creates.
void GameSkillLvUpModule::doLoad(const LoadData&) {
    _root->removeChildren();
    putPanel();
    putInOrder();
}

void GameSkillLvUpModule::putInOrder() {
    _order.clear();
    for (const auto& skill : rows<XunLianYing_JiNengCfg>()) _order.push_back(skill.id);
    // Stable, so both groups keep the order of the table: of 1, 2, 3, 4 with 2 complete comes 1,
    // 3, 4, 2. The ids were just taken from this table, so each has a row.
    std::ranges::stable_partition(_order, [](Int32 id) { return !isComplete(*row<XunLianYing_JiNengCfg>(id)); });
    _list->reload();
    refresh();
}

void GameSkillLvUpModule::putPanel() {
    addBackdrop(_root, {.dim = DIM, .touched = [this](const Touch& touch) {
                            if (touch.phase == Phase::Began) close();
                        }});
    const auto panel = putTitledPlate(_root, PANEL, {});
    // Half its own height above the bottom puts the panel's lower edge on that of the screen.
    panel->setPosition({screenSize().width / 2, PANEL.height / 2});
    // The panel takes touches itself, so that one between its controls does not reach the backdrop
    // and close the window.
    panel->setTouchEnabled(true);

    _commander = put<Text>(panel, {.size = 20, .x = 24, .fromTop = LINE_1, .width = 380});
    _adjutant = put<Text>(panel, {.size = 20, .x = 24, .fromTop = LINE_2, .width = 380});
    const double line = (LINE_1 + LINE_2) / 2;
    put<Picture>(panel, {.file = "image/commanderList/bollPic.png", .x = EXPERIENCE_X, .fromTop = line});
    _experience = put<Text>(panel, {.size = 20, .x = EXPERIENCE_X + 26, .fromTop = line, .width = 140});

    // Leaves 3.5 on either side. The list ends 441 - 82 - 275 = 84 above the panel's lower edge,
    // which leaves room for the key at 43.
    const double side = (PANEL.width - LIST.width) / 2;
    _list = put<ListOf<GameSkillLvUpCell, XunLianYing_JiNengCfg>>(
        panel, {.viewRect = Rect{side, PANEL.height - LIST_TOP - LIST.height, LIST.width, LIST.height}});
    // Read through _order at each call, so a new order needs only a reload.
    _list->source = [this] {
        std::vector<XunLianYing_JiNengCfg> skills;
        for (const Int32 id : _order) skills.push_back(*row<XunLianYing_JiNengCfg>(id));
        return skills;
    };

    auto key = goldKey("close", getLang("smallGame_3"), [this] { close(); });
    key.x = PANEL.width / 2;
    key.y = KEY_Y;
    put<UIPushButton>(panel, key);
}

// Also runs after kills and wave ends, as these can change the experience while the window is
// open.
void GameSkillLvUpModule::refresh() {
    const CampAttacks attacks = the<CommanderListManager>().getDps1AndDps2();
    const auto number = [](Int64 value) { return shortNumber(static_cast<double>(value)); };
    _commander->setText(getLang("smallGame_4", number(attacks.commander)));
    _adjutant->setText(getLang("smallGame_5", number(attacks.adjutant)));
    _experience->setText(number(camp().exp));
}

SCREEN(GameSkillLvUpModule)

}  // namespace ovri
