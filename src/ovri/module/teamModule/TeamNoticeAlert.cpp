/*
 * Builds one form for two kinds of message and sends the text by the route that the mode selects,
 * once it has passed the word check.
 */
#include "ovri/module/teamModule/TeamNoticeAlert.h"

#include "ovri/manager/RoleManager.h"
#include "ovri/manager/TeamManager.h"
#include "ovri/module/teamModule/NoteEntry.h"

namespace ovri {

TeamNoticeAlert::TeamNoticeAlert(Popup& box, Mode mode) : LegionDialog(box) {
    constexpr int LONGEST_TEXT = 30;
    const auto form = putForm({}, Align::Left);
    put<Text>(
        form,
        {.text = getLang(mode == CALL_UP ? "team_1205" : "team_1206"), .wrap = true, .width = form->innerWidth()});
    // A recruiting post starts from the configured yaoqing text, while a call starts blank.
    const auto content = put<NoteEntry>(form, {.name = "content",
                                               .text = mode == CALL_UP ? "" : commonSettings().yaoqing,
                                               .placeholder = getLang("team_tapToWrite"),
                                               .maxLength = LONGEST_TEXT,
                                               .width = form->innerWidth(),
                                               .height = 110});
    if (mode == CALL_UP) put<Price>(*this, {.amount = commonSettings().callprice});
    // The key holds the entry and not its text, so confirm gets what stands there at the tap.
    put<ButtonRow>(*this, {.buttons = {redKey("cancel", getLang("common_cancel"), [this] { close(); }),
                                       goldKey("sure", getLang("cityBattle_1031"),
                                               [mode, content] { confirm(mode, content->text()); })}});
    // confirm does not close the dialog; a paid call closes it when this reply arrives.
    addEvent<CorpsBuyCallupRsp>([this] { close(); });
}

void TeamNoticeAlert::confirm(Mode mode, const String& content) {
    // Checked before either route, so a refused text is not sent and stays in the open form to be
    // changed.
    if (isCensored(content)) return showKey("bag_1001");
    if (mode == CALL_UP) return the<TeamManager>().reqCorpsBuyCallupReq(content);
    the<TeamManager>().recruit(content);
}

}  // namespace ovri
