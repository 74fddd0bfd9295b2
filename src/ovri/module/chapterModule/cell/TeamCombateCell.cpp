/*
 * Draws one row of the war reports in one of two forms, chosen by the report's type: a battle with
 * its sides, result and keys, or the place that a legion took. The constructor builds the parts of
 * both forms; show stores the report, switches their visibility and lets showBattle or showPlacing
 * fill in the texts. A row can be filled again with another report, so show must undo what the
 * other form left behind, and the keys read the stored report when they are pressed.
 */
#include "ovri/module/chapterModule/cell/TeamCombateCell.h"

#include "ovri/manager/MailManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/TeamBattleManager.h"
#include "ovri/module/common/layout/keys.h"
#include "ovri/module/language.h"
#include "ovri/util/ChatTag.h"

namespace ovri {
namespace {

// KEY_OFFSET puts the centres of the two keys 2 * 25 = 50 apart, which leaves 6 between keys of
// height 44.
constexpr double HEIGHT = 112, BREATH = 8, KEY_OFFSET = 25;
constexpr Size KEY{96, 44};
constexpr char REPLAY_TAG = 'f';
constexpr int MEDALS = 3;

enum Column { TIME, ATTACKER, DEFENDER, RESULT, KEYS };

bool isDecided(const CorpsWarBattlePair& battle) {
    return battle.result == TeamBattleManager::WON || battle.result == TeamBattleManager::LOST;
}

String replayLink(const CorpsWarBattlePair& battle) {
    // Told from the attacker's side. Whatever is not WON reads as a defeat, so the battle must be
    // decided; showBattle hides the share key on the others.
    const String line =
        join("军团战报 （", battle.atkName, "【", battle.atkJTName, "】进攻 ", battle.defName, "【", battle.defJTName,
             "】", battle.result == TeamBattleManager::WON ? "成功，全歼敌军）" : "失败，惨遭歼灭）");
    return ChatTag{REPLAY_TAG, {join(battle.battleId), line}}.text();
}

}  // namespace

TableColumns TeamCombateCell::columns() {
    return {{{getLang("teamBattle_1022"), 0.8, Text::MUTED},
             {getLang("teamBattle_1023"), 1.6, {20, COLOR_2}},
             {getLang("teamBattle_1024"), 1.6, {20, COLOR_6}},
             {getLang("teamBattle_1025"), 0.8, Text::NAME},
             {getLang("teamBattle_1026"), 1.1}}};
}

TeamCombateCell::TeamCombateCell(Share share) : TableRow(columns(), HEIGHT) {
    const TableColumns places = columns();
    _battle = put<Node>(*this, {.width = width(), .height = height()});
    const auto putLegion = [&](Column column) {
        return put<Text>(_battle, {.style = {16, COLOR_3},
                                   .align = Align::Centre,
                                   .x = places.middleOf(column),
                                   .y = HEIGHT / 2 + 26,
                                   .width = places.widthOf(column) - 2 * BREATH});
    };
    _attackers = putLegion(ATTACKER);
    _defenders = putLegion(DEFENDER);
    // The middle of a column plus half its width is its right edge, so this stands on the border
    // between attacker and defender.
    put<Text>(_battle, {.text = "VS",
                        .style = Text::GOLD,
                        .align = Align::Centre,
                        .x = places.middleOf(ATTACKER) + places.widthOf(ATTACKER) / 2,
                        .y = HEIGHT / 2});

    const auto putKey = [&](UIPushButton::Options key, double offset) {
        key.x = lastColumn().x;
        key.y = lastColumn().y + offset;
        key.width = KEY.width;
        key.height = KEY.height;
        key.labelSize = 20;
        return put<UIPushButton>(_battle, key);
    };
    _share = putKey(goldKey("share", getLang("teamBattle_1048"),
                            [this, share] { share(replayLink(_report), _share->worldBox().centre()); }),
                    KEY_OFFSET);
    _replay = putKey(blueKey("replay", getLang("teamBattle_1049"),
                             [this] { the<MailManager>().reqFightReportReq(_report.battleId); }),
                     -KEY_OFFSET);

    const double left = places.widthOf(TIME);
    _medal = put<Picture>(*this, {.x = width() - 70, .y = HEIGHT / 2});
    // The text may reach to left + 8 + width - left - 140 = width - 132, which is 62 short of the
    // medal's centre at width - 70.
    _placing = put<Text>(*this, {.style = Text::NAME, .wrap = true, .x = left + BREATH, .width = width() - left - 140});
}

void TeamCombateCell::show(const CorpsWarBattlePair& report, bool amongAll) {
    _report = report;
    const bool isPlacing = report.type == TeamBattleManager::PLACING;
    _battle->setVisible(!isPlacing);
    _placing->setVisible(isPlacing);
    // showBattle does not touch the medal, so a row that showed a placing before would keep it.
    _medal->setVisible(false);
    isPlacing ? showPlacing() : showBattle(amongAll);
    const Int64 own = the<RoleManager>().getGroupId();
    // A group id of 0 stands for no legion. Without the test, a report with an empty side would
    // count as the player's own.
    const bool isOwn = own != 0 && (report.atkCorpsId == own || report.defCorpsId == own);
    setOwn(isOwn && (isPlacing || amongAll));
}

void TeamCombateCell::showBattle(bool amongAll) {
    const bool won = _report.result == TeamBattleManager::WON;
    showCells({localTime("%H:%M:%S", _report.time), _report.atkName, _report.defName});
    // An undecided battle gets an empty text, which also clears the result of the row's former
    // battle.
    cell(RESULT).setText(isDecided(_report) ? getLang(join("teamBattle_win", _report.result)) : "",
                         won ? LABEL_COLOR_1 : COLOR_1);
    _attackers->setText(amongAll ? verbatim(_report.atkJTName) : "");
    _defenders->setText(amongAll ? verbatim(_report.defJTName) : "");
    _share->setVisible(isDecided(_report));
}

void TeamCombateCell::showPlacing() {
    showCells({localTime("%H:%M:%S", _report.time)});
    // In a placing the result field holds the place and the attacker's legion is the one placed,
    // so isDecided must not be asked here.
    const int place = _report.result;
    const String legion = verbatim(_report.atkJTName);
    _placing->setText(place == 1 ? getLang("teamBattle_1090", legion) + "\n" + getLang("teamBattle_1091", place)
                                 : getLang("teamBattle_1089", legion, place));
    // Comes after setText, since the height depends on how the text wraps. A text 40 high gets
    // (112 + 40) / 2 = 76.
    _placing->setY((HEIGHT + _placing->height()) / 2);
    if (place >= 1 && place <= MEDALS) _medal->setPicture(join("image/rank/rank", place, ".png"));
    _medal->setVisible(place >= 1 && place <= MEDALS);
}

}  // namespace ovri
