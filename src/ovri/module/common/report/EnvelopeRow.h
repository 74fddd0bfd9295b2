#pragma once

#include "ovri/module/common/layout/ListRow.h"

namespace ovri {

/// When a mail or a report was written: "06月18日 09:05".
String postmark(double time);

/// A mail or a report in a list: an envelope, sealed or open, a heading, the time and a line of text.
class EnvelopeRow : public ListRow {
public:
    enum class Envelope { Sealed, SealedByLegion, Open };

protected:
    explicit EnvelopeRow(Callback tapped);

    void showEnvelope(Envelope envelope, double time);
};

}  // namespace ovri
