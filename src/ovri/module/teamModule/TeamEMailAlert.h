#pragma once

#include "ovri/module/teamModule/LegionDialog.h"

namespace ovri {

/// A mail to all members.
class TeamEMailAlert : public LegionDialog {
public:
    /// `keep` hears the text, for the next opening.
    TeamEMailAlert(Popup& box, const String& draft, Handler<const String&> keep);

private:
    static void send(const String& content);
};

}  // namespace ovri
