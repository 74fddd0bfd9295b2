/*
 * Lets the player write a mail to one or more receivers, joined by "&" in one field. The text
 * lives in _content, not in the entry, which holds it only during typing. If the connection
 * breaks, the letter is stored on the device, and doLoad takes it up again once the receivers that
 * the window was opened with are in place. Sending checks the fields first, and the window closes
 * when the answer comes.
 */
#include "ovri/module/mailModule/WriteEMailModule.h"

#include "engine/serialize.h"
#include "engine/storage.h"
#include "ovri/core/addEvents.h"
#include "ovri/core/requestOnce.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/MailManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/TeamManager.h"
#include "ovri/module/mailModule/WriteMailData.h"
#include "ovri/util/Lexicon.h"
#include "ovri/util/TextUtil.h"

namespace ovri {
namespace {

constexpr int LONGEST_SUBJECT = 15, LONGEST_CONTENT = 300;
constexpr double RIM = 5, PADDING = 18;
// Caps the height of the content box; on a lower screen the box shrinks with the body.
constexpr double LONGEST_LETTER = 460;  // as high as that many characters may stand

/// What was being written when the connection broke. The device keeps it for the role until it opens the window again.
struct Letter {
    String receivers, subject, content;
    FIELDS(receivers, subject, content)
};

// The role's id is part of the key, so two roles on one device don't get each other's letters.
String letterKey() {
    return join("Letter", the<RoleManager>().getRoleId().value_or(0));
}

}  // namespace

void WriteEMailModule::registerAll() {
    addEvent<SendMailRsp>([this] {
        // The request behind the answer tells which content was sent. If it differs from _content,
        // the window stays open; if the request isn't known, the window closes.
        const auto* sent = answeredRequest<SendMailReq>();
        if (!sent || sent->content == _content) close();  // or the player is writing the next one by now
    });
    // doLoad asks for both lists, and they may arrive while the picker is already open.
    addEvents<CorpsMemberListRsp, MailRecentContactsRsp>(*this, [this] { _picker.refresh(); });
    addEvent(EventName::NET_RELOGIN_REPORT, [this] { keepLetter(); });
    // The chosen names replace whatever was in the field: "Ann" and "Bob" become "Ann&Bob", which
    // send() splits again.
    addEvent(EventName::EMAIL_SEND_ROLENAEM, [this](const std::vector<String>& names) {
        _picker.hide();
        String all;
        for (const String& name : names) all += all.empty() ? name : "&" + name;
        _receivers->setText(String(trimmed(all)));
    });
}

void WriteEMailModule::initUI() {
    setTitle(getLang("mail_btnLabel_write"));
    body().footer({.buttons = {redKey("cancel", getLang("common_cancel"), [this] { close(); }),
                               goldKey("send", getLang("mail_btnSend_label"), [this] { send(); })}});
    putAddress(*body().top(148));
    putContent();
}

// Both fields go through putField, so each has its label in front and its text passed through
// checkSensitiveWord.
void WriteEMailModule::putAddress(Node& strip) {
    const auto form = put<Section>(strip, {.x = strip.width() / 2, .fromTop = 6});
    const auto putField = [&](const char* label, TextEntry::Options field) {
        constexpr double LABEL_WIDTH = 88;
        const auto line = put<Node>(form, {.width = form->innerWidth(), .height = TextEntry::DEFAULT_SIZE.height});
        put<Text>(line, {.text = getLang(label), .y = line->height() / 2});
        field.x = LABEL_WIDTH;
        field.y = line->height() / 2;
        field.anchor = CENTER_LEFT;
        field.clean = [](const String& typed) { return checkSensitiveWord(typed); };
        return put<TextEntry>(line, field);
    };
    _receivers = putField("mail_reciver_sjr_text",
                          {.name = "receivers", .placeholder = getLang("mail_hint_receivers"), .width = 446});
    // The button is put on the line of the receivers, the parent of that entry, and takes the room
    // that the narrower field leaves: 446 against 502 for the subject.
    put<UIPushButton>(*_receivers->parent(), {.name = "add",
                                              .skin = "#common/btn_add.png",
                                              .x = form->innerWidth() - 22,
                                              .y = _receivers->y(),
                                              .click = [this] { _picker.show(); }});
    _subject = putField("mail_send_zhuti_text", {.name = "subject",
                                                 .placeholder = getLang("mail_hint_subject", LONGEST_SUBJECT),
                                                 .maxLength = LONGEST_SUBJECT,
                                                 .width = 502});
}

/// An entry shows one line, so this one holds the text only while it is typed.
void WriteEMailModule::putContent() {
    const Size box{body().width() - 2 * RIM, std::min(LONGEST_LETTER, body().height() - 2 * RIM)};
    // While the player types, the entry shows his own words and _content takes the checked ones,
    // which appear as soon as he has finished.
    _contentBox =
        put<TextEntry>(body(), {.name = "content",
                                .maxLength = LONGEST_CONTENT,
                                .x = RIM,
                                .fromTop = RIM,
                                .width = box.width,
                                .height = box.height,
                                .anchor = TOP_LEFT,
                                .began = [this] { _contentBox->setText(_content); },
                                .changed = [this](const String& typed) { _content = checkSensitiveWord(typed); },
                                .ended = [this] { showContent(); }});
    // Lies over the box with PADDING on all sides and shows the wrapped text whenever nobody is
    // typing.
    _contentView = put<Text>(body(), {.size = 22,
                                      .wrap = true,
                                      .x = RIM + PADDING,
                                      .fromTop = RIM + PADDING,
                                      .width = box.width - 2 * PADDING,
                                      .height = box.height - 2 * PADDING});
    showContent();
}

// Must follow every change to _content made outside the entry, or the view would show the former
// text.
void WriteEMailModule::showContent() {
    _contentBox->setText("");
    _contentView->setText(_content.empty() ? coloured(getLang("mail_hint_content", LONGEST_CONTENT), Text::MUTED.colour)
                                           : verbatim(_content));
}

void WriteEMailModule::keepLetter() const {
    // A letter without content isn't worth keeping, even if the receivers or the subject are
    // filled in. It also leaves a letter stored earlier as it is.
    if (_content.empty()) return;
    storage().setText(letterKey(), sz_T2S(Letter{_receivers->getText(), _subject->getText(), _content}));
}

void WriteEMailModule::resumeLetter() {
    const auto letter = unsz_S2T<Letter>(storage().getText(letterKey()));
    const String& receivers = _receivers->getText();
    // A window opened for Ann doesn't take up a letter to Bob; that one stays stored until the
    // window is opened for Bob or without a receiver.
    if (!letter || (!receivers.empty() && receivers != letter->receivers)) return;
    // The letter is resumed only once. From here on it exists just in the fields, unless the
    // connection breaks again.
    storage().erase(letterKey());
    _receivers->setText(letter->receivers);
    _subject->setText(letter->subject);
    _content = letter->content;
    showContent();
}

void WriteEMailModule::doLoad(const LoadData& data) {
    if (const auto* given = data.as<WriteMailData>()) {
        _receivers->setText(String(trimmed(given->name)));
        _subject->setText(String(trimmed(given->title)));
    }
    // Has to come after the given name is set, because resumeLetter compares with it. A resumed
    // letter also replaces the given subject.
    resumeLetter();
    // Without a legion there are no members to ask for; the recent contacts are requested in any
    // case.
    if (the<RoleManager>().isInGroup()) the<TeamManager>().reqCorpsMemberListReq();
    the<MailManager>().reqMailRecentContactsReq();
}

// Shows the tip for the first check that fails and sends nothing; the fields stay as they are.
void WriteEMailModule::send() const {
    const String &receivers = _receivers->getText(), &subject = _subject->getText();
    const std::vector<String> names = getStringSplit(receivers, "&");
    if (receivers == the<RoleManager>().getRoleName()) return showKey("mail_1050");
    if (names.empty()) return showKey("mail_toWrite_recive_tips");
    if (subject.empty()) return showKey("mail_toWrite_zhuTi_tips");
    if (_content.empty()) return showKey("mail_toWrite_content_tips");
    // Any asterisk in the subject stops the letter, also one that the player typed himself.
    if (subject.find('*') != String::npos) return showKey("mail_checkSensitive_1");
    the<MailManager>().reqToSendEMail(names, subject, _content);
}

SCREEN(WriteEMailModule)

}  // namespace ovri
