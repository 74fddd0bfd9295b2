/*
 * Sends the request to leave the legion, provided that the player may go and has typed the exact
 * word. Whether he may is settled once, at opening, and picks both the text shown and the answer
 * to the key.
 */
#include "ovri/module/teamModule/QuitTeamAlert.h"

#include "ovri/data/GameDef.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/TeamManager.h"
#include "ovri/util/Lexicon.h"
#include "widgets/TextEntry.h"

namespace ovri {
namespace {

constexpr std::string_view CONFIRMATION = "确认";
constexpr int LONGEST_WORD = 6;

}  // namespace

// The holder of CORPS_POS_1 may leave with a memberCount of 1 but not of 2; for other posts the
// count does not matter.
QuitTeamAlert::QuitTeamAlert(Popup& box, Int64 memberCount)
    : LegionDialog(box), _mayLeave(the<TeamManager>().post() != GameDef::CORPS_POS_1 || memberCount < 2) {
    const auto form = putForm();
    put<Text>(form, {.text = getLang(_mayLeave ? "team_1069" : "team_1087"), .size = 20});
    const auto word = put<TextEntry>(
        form,
        {.name = "word", .size = 26, .align = Align::Centre, .maxLength = LONGEST_WORD, .clean = checkSensitiveWord});
    put<Text>(form, {.text = getLang("team_1070"), .style = Text::NAME});
    put<UIPushButton>(*this, redKey("sure", getLang("team_1037"), [this, word] { leave(word->getText()); }));
}

void QuitTeamAlert::leave(std::string_view word) const {
    // Tested before the word, so that a player who may not go learns the reason instead of being
    // asked to type again.
    if (!_mayLeave) return showKey("team_1087");
    if (word != CONFIRMATION) return showKey("team_1070");
    the<TeamManager>().reqCorpsQuitReq(the<RoleManager>().getGroupId());
}

}  // namespace ovri
