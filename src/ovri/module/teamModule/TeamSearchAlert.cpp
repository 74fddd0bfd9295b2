/*
 * Asks for a name and hands it to the team manager as a search request.
 */
#include "ovri/module/teamModule/TeamSearchAlert.h"

#include "ovri/manager/TeamManager.h"
#include "ovri/util/Lexicon.h"
#include "widgets/TextEntry.h"

namespace ovri {

TeamSearchAlert::TeamSearchAlert(Popup& box) : LegionDialog(box) {
    constexpr int LONGEST_SEARCH = 10;
    const auto form = putForm();
    put<Text>(form, {.text = getLang("team_1025"), .size = 20});
    const auto name = put<TextEntry>(form, {.name = "wanted",
                                            .size = 24,
                                            .align = Align::Centre,
                                            .maxLength = LONGEST_SEARCH,
                                            .width = form->innerWidth(),
                                            .height = 52,
                                            .clean = checkSensitiveWord});
    // The callback holds the entry itself and reads its text at the tap; as search is static, it
    // needs nothing from the dialog.
    put<UIPushButton>(*this, goldKey("sure", getLang("common_10007"), [name] { search(name->getText()); }));
}

void TeamSearchAlert::search(const String& name) {
    // An empty entry ends here with a tip, so no request goes out without a name.
    if (name.empty()) return showKey("common_10018");
    the<TeamManager>().reqCorpsSearchReq(name);
}

}  // namespace ovri
