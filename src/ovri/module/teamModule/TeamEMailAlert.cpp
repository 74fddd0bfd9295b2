/*
 * Lets the player write a mail to the legion and sends it after two checks. The text lives in the
 * NoteEntry, which reports each finished edit to keep, so a draft outlasts the dialog whether or
 * not it was sent.
 */
#include "ovri/module/teamModule/TeamEMailAlert.h"

#include "ovri/manager/TeamManager.h"
#include "ovri/module/teamModule/NoteEntry.h"

namespace ovri {

TeamEMailAlert::TeamEMailAlert(Popup& box, const String& draft, Handler<const String&> keep) : LegionDialog(box) {
    constexpr int LONGEST_MAIL = 150;
    const auto form = putForm({}, Align::Left);
    for (const char* line : {"team_1065", "team_1066", "team_1099"})
        put<Text>(form, {.text = getLang(line), .size = 20});
    const auto content = put<NoteEntry>(form, {.name = "content",
                                               .text = draft,
                                               .placeholder = getLang("team_tapToWrite"),
                                               .maxLength = LONGEST_MAIL,
                                               .width = form->innerWidth(),
                                               .height = 230,
                                               .changed = std::move(keep)});
    // The handler holds the entry rather than a copy of its text, so it sends what stands there
    // when the key is pressed.
    put<UIPushButton>(*this, goldKey("sure", getLang("mail_btnSend_label"), [content] { send(content->text()); }));
    addEvent<CorpsSendEMailRsp>([this](CorpsSendEMailRsp& reply) {
        // Any other result leaves the dialog open, with the text still there for another try.
        if (reply.result == TeamManager::MAIL_SENT) close();
    });
}

void TeamEMailAlert::send(const String& content) {
    if (content.empty()) return showKey("mail_toWrite_content_tips");
    // The entry has already filtered the text, so a banned word shows up here as its mark. The
    // mail is then refused rather than sent with the gap in it.
    if (isCensored(content)) return showKey("mail_checkSensitive_2");
    the<TeamManager>().reqCorpsSendEMailReq(content);
}

}  // namespace ovri
