/*
 * Draws a mail as a row of the list. The constructor builds the parts in fixed places and gives
 * the row the action that opens the mail; show then fills the parts from a MailBrief and can do so
 * again for another mail.
 */
#include "ovri/module/mailModule/view/MailCell.h"

#include "ovri/manager/MailManager.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/util/TextUtil.h"

namespace ovri {
namespace {

constexpr double SECOND_LINE = 38;
constexpr Size SUBJECT{346, 48};  // left of the date
constexpr int LONGEST_NAME = 14;

}  // namespace

// The action reads _mailId when it runs, so it opens the mail that was shown last.
MailCell::MailCell() : EnvelopeRow([this] { the<MailManager>().openMail(_mailId); }) {
    _subject = put<Text>(*this, {.style = {20, WHITE},
                                 .wrap = true,
                                 .x = detail().x(),
                                 .fromTop = 14,
                                 .width = SUBJECT.width,
                                 .height = SUBJECT.height});
    const auto party = put<ButtonRow>(*this, {.gap = 10, .x = detail().x(), .y = SECOND_LINE, .anchor = CENTER_LEFT});
    _party = put<Text>(party, {.style = {20, COLOR_7}});
    _legionBadge = put<Picture>(party, {.file = "image/mailReport/teamLogo.png"});
    _attachments = put<Text>(*this, {.align = Align::Right, .x = width() - 16, .y = SECOND_LINE});
}

void MailCell::show(const MailBrief& mail) {
    using enum Envelope;
    _mailId = mail.id;
    const bool fromLegion = mail.sourceType == MailCodes::FROM_LEGION, waits = mail.rewardState == 0;
    // An opened mail loses the legion's seal whatever its source, while the badge below still
    // marks it.
    showEnvelope(mail.state == 1 ? Open : fromLegion ? SealedByLegion : Sealed, mail.sendTime);
    _subject->setText(verbatim(mail.title));
    // The name is cut before it goes through verbatim, so that the limit of 14 applies to the name
    // itself.
    _party->setText(verbatim(cutText(mail.oppsiteName, LONGEST_NAME).text));
    _legionBadge->setVisible(fromLegion);
    _attachments->setVisible(mail.type == MailCodes::RECEIVED && mail.hasRewards == 1);
    _attachments->setText(getLang(waits ? "mail_hasGetRewards_tips2" : "mail_toGetReards_tips2"),
                          waits ? COLOR_2 : Text::BAD.colour);
}

}  // namespace ovri
