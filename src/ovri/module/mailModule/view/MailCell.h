#pragma once

#include "ovri/module/common/report/EnvelopeRow.h"
#include "ovri/net/Proto/Mail.h"

namespace ovri {

/// A mail in the list: its title, the other party, and whether attachments wait.
class MailCell : public EnvelopeRow {
public:
    MailCell();
    void show(const MailBrief& mail);

private:
    Int64 _mailId = 0;
    Ref<Text> _subject, _party, _attachments;
    Ref<Node> _legionBadge;
};

}  // namespace ovri
