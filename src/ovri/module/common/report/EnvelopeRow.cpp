/*
 * Gives the list rows of mails and reports their tap, envelope picture and time; showEnvelope() is
 * left to derived rows, which call it with the state and time to show.
 */
#include "ovri/module/common/report/EnvelopeRow.h"

#include "engine/loop.h"
#include "widgets/onTap.h"

namespace ovri {

String postmark(double time) {
    return localTime("%m月%d日 %H:%M", time);
}

EnvelopeRow::EnvelopeRow(Callback tapped) : ListRow({.name = "envelope"}) {
    onTap(*this, {.press = Press::Shrink}, std::move(tapped));
}

void EnvelopeRow::showEnvelope(Envelope envelope, double time) {
    setIcon(envelope == Envelope::Open     ? "image/mailReport/mail_hasRead.png"
            : envelope == Envelope::Sealed ? "image/mailReport/mail_unread.png"
                                           : "image/mailReport/mail_teamUnread.png");
    setNote(postmark(time));
}

}  // namespace ovri
