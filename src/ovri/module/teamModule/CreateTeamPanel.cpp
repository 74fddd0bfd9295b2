/*
 * Builds the form for founding a legion: name, notice, way of joining and way of paying. The
 * entries keep what the player types or picks, and create() reads them when the key is pressed,
 * checks the texts and sends a single request.
 */
#include "ovri/module/teamModule/CreateTeamPanel.h"

#include "ovri/data/legionFounding.h"
#include "ovri/manager/TeamManager.h"
#include "ovri/module/common/LegionEmblem.h"
#include "ovri/module/common/layout/Vista.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/teamModule/legionLayout.h"
#include "ovri/util/Lexicon.h"
#include "ovri/util/TextUtil.h"

namespace ovri {
namespace {

// The name is cut before the word check, so the check sees just the part that is kept. A longer
// name is shortened with a hint rather than refused.
String cleanName(const String& typed) {
    const auto [name, wasLonger] = cutText(typed, LONGEST_LEGION_NAME);
    if (wasLonger) showKey("team_1133", LONGEST_LEGION_NAME);
    return checkSensitiveWord(name);
}

}  // namespace

CreateTeamPanel::CreateTeamPanel(Borrowed<Node> container) : TabPage(container) {
    body().footer({.buttons = {goldKey("create", getLang("team_1003"), [this] { create(); })}});
    const auto column = put<Column>(body(), {.gap = 6, .x = body().width() / 2, .fromTop = 6});
    const auto putForm = [&](const String& title) {
        return put<Section>(column, {.title = title, .align = Align::Left});
    };

    putName(*putForm({}));
    const auto notice = putForm(getLang("team_1007"));
    _notice = put<NoteEntry>(notice, {.name = "notice",
                                      .placeholder = getLang("team_tapToWrite"),
                                      .maxLength = LONGEST_NOTICE,
                                      .size = 24,
                                      .width = notice->innerWidth(),
                                      .height = 124});
    put<Text>(notice, {.text = getLang("team_1009"), .style = Text::MUTED});
    // Joining at once is the way chosen at the start.
    _joinType = putJoinTypes(*putForm(getLang("team_1010")), TeamManager::JOIN_AT_ONCE);
    putCosts(*putForm(getLang("team_1013")));
    Vista::putAbove(*column, "legion");
}

void CreateTeamPanel::putName(Section& form) {
    const auto line = put<ButtonRow>(form, {.gap = 16});
    put<LegionEmblem>(line, {.scale = 0.7});
    put<Text>(line, {.text = getLang("team_1151"), .style = Text::GOLD});
    _name = put<TextEntry>(line, {.name = "name",
                                  .placeholder = getLang("team_1133", LONGEST_LEGION_NAME),
                                  .size = 24,
                                  .width = 400,
                                  .height = 52,
                                  .clean = cleanName});
}

// The choice gets two blank labels, and the prices are laid over it in their place. Its first
// entry stands for resources and the second for gold, so the order of the loop and the heights
// belong together.
void CreateTeamPanel::putCosts(Section& form) {
    constexpr double FIRST_X = 56, PITCH = 132;
    _costType = putChoice(form, "costType", {"", ""});
    for (const int type : {PAY_RESOURCES, PAY_GOLD}) {
        // These are the middles of the upper and the lower half: 75 and 25 if the choice were 100
        // high.
        const double y = _costType->height() * (type == PAY_RESOURCES ? 0.75 : 0.25);
        // x starts anew for each way of paying. The exchange hands out the present place and moves
        // on by one pitch, so the prices stand at 56, 188, 320 and so forth.
        for (double x = FIRST_X; const auto [id, amount] : foundingPrice(type)) {
            put<Price>(
                _costType,
                {.itemId = id, .amount = amount, .x = std::exchange(x, x + PITCH), .y = y, .anchor = CENTER_LEFT});
        }
    }
}

// The checks run in order and the first that fails shows its message and ends the attempt, with
// the form left as it was. Only the name is tested for being empty.
void CreateTeamPanel::create() const {
    const String name = _name->getText();
    if (name.empty()) return showKey("team_1014");
    if (isCensored(name)) return showKey("team_1078");
    if (isCensored(_notice->text())) return showKey("team_1079");
    // Both choices are sent as bare indices, so moving an entry in either list changes what the
    // server is told.
    the<TeamManager>().reqCorpsCreateReq({.joinType = static_cast<UInt16>(_joinType->getSelectedIndex()),
                                          .costType = _costType->getSelectedIndex(),
                                          .name = name,
                                          .announceInner = _notice->text()});
}

}  // namespace ovri
