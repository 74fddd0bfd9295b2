/*
 * Lays out one mail from top to bottom: head, content and attachments, with the keys in the
 * footer. doLoad copies the mail into _mail, and updateDatas builds the page from that copy. The
 * footer and the head take their strips first, the height of the attachments is worked out next,
 * and the content gets what remains. The keys only send requests or open the writing window; the
 * answers to claiming and deleting close this one.
 */
#include "ovri/module/mailModule/ReadMailModule.h"

#include "ovri/manager/FriendsManager.h"
#include "ovri/manager/MailManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/common/Decor.h"
#include "ovri/module/common/layout/ScrollColumn.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/common/manager/AlertManager.h"
#include "ovri/module/common/report/EnvelopeRow.h"
#include "ovri/module/mailModule/WriteMailData.h"
#include "ovri/module/mailModule/view/EnclosureCell.h"
#include "ovri/module/screens.h"

namespace ovri {
namespace {

using namespace MailCodes;

// Both names are used again in doUnLoad, which clears the questions when the window goes.
constexpr const char *REMOVE_ALERT = "ReadMailModule.Remove", *UNTAKEN_ALERT = "MailProcess.removeOneMail";
constexpr double GAP = 6, HEAD_HEIGHT = 104, ATTACHMENTS_HEAD = 48, PADDING = Section::PADDING;

// A sent mail is never the system's, whatever its sort says.
bool isFromSystem(const MailInfo& mail) {
    return mail.type != SENT && mail.sort != FROM_PLAYER;
}

// heightOfAttachments and putKeys both ask this, so the strip and the Claim key appear together or
// not at all.
bool showsAttachments(const MailInfo& mail) {
    return isFromSystem(mail) && !mail.rewardList.empty();
}

/// A plate that fills the area, but for the gaps round it.
Node& putSheet(Node& area) {
    const auto sheet = put<Node>(
        area, {.x = (area.width() - Section::WIDTH) / 2, .width = Section::WIDTH, .height = area.height() - GAP});
    // The sheet is GAP lower than its area, which leaves the space to the next strip.
    putPlate(sheet, sheet->size());
    return *sheet;
}

void putHead(Node& sheet, const MailInfo& mail) {
    constexpr double VALUE_AT = 88, UPPER = 69, LOWER = 29, NAME_ROOM = 290;
    const bool sent = mail.type == SENT;
    const Colour colour = isFromSystem(mail) ? COLOR_6 : WHITE;
    put<Text>(sheet,
              {.text = getLang(sent ? "mail_reciver_sjr_text" : "mail_send_fjr_text"), .x = PADDING, .y = UPPER});
    const auto name = put<Text>(sheet, {.text = coloured(sent ? mail.receiver : mail.sender, colour),
                                        .size = 20,
                                        .x = PADDING + VALUE_AT,
                                        .y = UPPER});
    // The width is cut before the logo is placed, as the logo stands 10 to the right of the name
    // and would otherwise be pushed into the postmark.
    if (name->width() > NAME_ROOM) name->setSize({NAME_ROOM, 0});
    if (mail.sourceType == FROM_LEGION) {
        put<Picture>(sheet, {.file = "image/mailReport/teamLogo.png",
                             .x = name->box().right() + 10,
                             .y = UPPER,
                             .anchor = CENTER_LEFT});
    }
    put<Text>(sheet, {.text = postmark(mail.sendTime),
                      .style = Text::MUTED,
                      .align = Align::Right,
                      .x = sheet.width() - PADDING,
                      .y = UPPER});
    put<Text>(sheet, {.text = getLang("mail_send_zhuti_text"), .x = PADDING, .y = LOWER});
    put<Text>(sheet, {.text = verbatim(mail.title),
                      .style = Text::GOLD,
                      .x = PADDING + VALUE_AT,
                      .y = LOWER,
                      .width = sheet.width() - 2 * PADDING - VALUE_AT});
}

/// As high as the text, or as the room that `below` leaves: then it scrolls.
void putContent(Body& page, const MailInfo& mail, double below) {
    // RIMS is what the strip needs besides the text: PADDING above and below it, and the GAP that
    // putSheet leaves free.
    constexpr double WIDTH = Section::WIDTH - 2 * PADDING, RIMS = 2 * PADDING + GAP;
    // The text is laid out before it has a parent, because its wrapped height decides how high the
    // sheet becomes.
    const auto text = placed<Text>({.text = mail.content, .size = 22, .wrap = true, .width = WIDTH});
    // For a text 200 high with 500 to spare the room is 200 and nothing scrolls; with only 150 to
    // spare it is 150 and the text scrolls inside it.
    const double room = std::min(text->height(), page.height() - below - RIMS);
    Node& sheet = putSheet(*page.top(room + RIMS));
    put<ScrollColumn>(sheet, {.x = PADDING, .y = PADDING, .width = WIDTH, .height = room})->column().add(text);
}

/// The strip that they take.
double heightOfAttachments(const MailInfo& mail) {
    constexpr double ROW = 94, MOST_ROWS = 3.5;
    if (!showsAttachments(mail)) return 0;
    // Two attachments share a row, so 5 of them need 3 rows.
    const double rows = std::ceil(static_cast<double>(mail.rewardList.size()) / 2);
    // 5 attachments give 48 + 94 * 3 + 18 = 348. With 9 there would be 5 rows, but only 3.5 count:
    // 48 + 329 + 18 = 395, and the grid scrolls. One GAP is lost in putSheet, one lies below the
    // grid and one is left inside it.
    return ATTACHMENTS_HEAD + ROW * std::min(MOST_ROWS, rows) + 3 * GAP;
}

void putAttachments(Node& sheet, const MailInfo& mail) {
    if (mail.oppositeId == 0)
        put<Text>(sheet, {.text = getLang("mail_btnAttach_label"), .style = Text::GOLD, .x = PADDING, .fromTop = 27});
    // A rewardState of 0 means that the attachments are still to be claimed; putKeys and
    // askToRemove read it the same way.
    const bool waits = mail.rewardState == 0;
    put<Text>(sheet, {.text = getLang(waits ? "mail_toGetReards_tips" : "mail_hasGetRewards_tips"),
                      .style = waits ? Text::GOOD : Text::MUTED,
                      .align = Align::Right,
                      .x = sheet.width() - PADDING,
                      .fromTop = 27});
    const auto grid = put<GridOf<EnclosureCell, KeyInt32>>(sheet, {.columns = 2,
                                                                   .gap = GAP,
                                                                   .x = 12,
                                                                   .y = GAP,
                                                                   .width = sheet.width() - 24,
                                                                   .height = sheet.height() - ATTACHMENTS_HEAD - GAP});
    // The grid gets its own copy of the list, so it doesn't depend on the mail that was passed in.
    grid->source = [attachments = mail.rewardList] { return attachments; };
    grid->makeCell = [] { return placed<EnclosureCell>({}); };
    grid->fill = [](EnclosureCell& cell, const KeyInt32& item) { cell.updateDatas(item.key, item.value); };
    grid->reload();
}

// Asks once, and a second time if unclaimed attachments would be lost. The request goes out only
// after the last yes, and the window closes on its answer.
void askToRemove(const MailInfo& mail) {
    const bool losesAttachments = !mail.rewardList.empty() && mail.rewardState == 0;
    const auto remove = [id = mail.id] { the<MailManager>().reqDeleteMail(id, ONE_MAIL); };
    // The answer comes after this function has returned, so the lambda copies what it needs; the
    // deletion itself carries just the id.
    showAlert({.type = REMOVE_ALERT, .text = getLang("mail_remove_Onemail_tips"), .today = true}, [=] {
        if (!losesAttachments) return remove();
        showAlert({.type = UNTAKEN_ALERT, .text = getLang("mail_sureToDelete_email"), .today = true}, remove);
    });
}

}  // namespace

void ReadMailModule::registerAll() {
    // Since claiming closes the window, the Claim key needn't be turned grey here.
    addEvent<GetMailRewardRsp>([this] {
        showKey("mail_getRewards_surcess_tips");
        close();
    });
    addEvent<DelMailRsp>([this] { close(); });
}

void ReadMailModule::doLoad(const LoadData& data) {
    const auto* mail = data.as<MailInfo>();
    // An id of 0 counts as no mail.
    if (!mail || mail->id == 0) return close();
    _mail = *mail;
    setTitle(getLang("mail_title_text2"));
    updateDatas();
}

void ReadMailModule::doUnLoad(const LoadData&, Unload) {
    // A question left open would otherwise still offer to delete the mail after its window has
    // gone.
    for (const char* question : {REMOVE_ALERT, UNTAKEN_ALERT}) the<AlertManager>().clearAlert(question);
}

void ReadMailModule::updateDatas() {
    // Everything hangs on _page, so disposing of it clears the whole former layout before a new
    // one is built.
    if (_page) _page->dispose();
    _page = put<Node>(body(), {});
    Body& page = *Body::putIn(*_page, {0, 0, body().width(), body().height()});
    putKeys(page);
    // Nothing is put into this strip; it keeps the sheets off the footer.
    page.bottom(GAP);
    putHead(putSheet(*page.top(HEAD_HEIGHT)), _mail);
    // Worked out before the content is placed, because the content may only use what the
    // attachments leave.
    const double attachments = heightOfAttachments(_mail);
    putContent(page, _mail, attachments);
    if (attachments > 0) putAttachments(putSheet(*page.top(attachments)), _mail);
}

// The keys stand at three fixed places, so a missing one leaves a hole and doesn't move the
// others. A player's mail without attachments gets Remove, Contact and Write; a system mail with
// oppositeId 0 gets Remove, and Claim if it has attachments.
void ReadMailModule::putKeys(Body& page) {
    constexpr double LEFT = 120, MIDDLE = 320, RIGHT = 520;
    const auto footer = page.footer({});
    const auto putKey = [&](double x, UIPushButton::Options key) {
        key.x = x;
        key.y = footer->buttons().y();
        return put<UIPushButton>(footer, key);
    };
    putKey(LEFT, redKey("Remove", getLang("common_10005"), [this] { askToRemove(_mail); }));
    const bool isOwn = _mail.oppositeId == the<RoleManager>().getRoleId();  // what he wrote to his whole legion
    if (!isOwn && (_mail.type == SENT || _mail.oppositeId != 0)) {
        putKey(MIDDLE, blueKey("Contact", getLang("mail_btnLianXi_label"),
                               [this] { the<FriendsManager>().reqFriendsLookReq(_mail.oppositeId); }));
    }
    if (showsAttachments(_mail)) {
        // Claim stays visible after the attachments were taken, only grey, and so keeps Write from
        // taking its place.
        putKey(RIGHT, goldKey("Claim", getLang("mail_btnTiQu_label"),
                              [this] { the<MailManager>().reqGetEMailRewards(_mail.id); }))
            ->setGray(_mail.rewardState != 0);
    } else if (!isOwn && !isFromSystem(_mail)) {
        const char* label = _mail.type == SENT ? "mail_btnLabel_write" : "mail_btnLabel_reback";
        putKey(RIGHT, goldKey("Write", getLang(label), [this] { write(); }));
    }
}

void ReadMailModule::write() {
    // A sent mail is followed by another to the same receiver, with no subject given. A reply goes
    // to the sender and has a subject made with the receiver's name.
    open("WriteEMailMod", _mail.type == SENT ? WriteMailData{_mail.receiver}
                                             : WriteMailData{_mail.sender, getLang("mail_1066", _mail.receiver)});
    close();
}

SCREEN(ReadMailModule)

}  // namespace ovri
