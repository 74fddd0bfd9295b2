#pragma once

#include "ovri/module/teamModule/LegionDialog.h"

namespace ovri {

/// A short text that is sent out: the paid call to move near the chief, or the post that recruits in the world chat.
class TeamNoticeAlert : public LegionDialog {
public:
    enum Mode : Int32 { CALL_UP = 1, RECRUIT };

    TeamNoticeAlert(Popup& box, Mode mode);

private:
    static void confirm(Mode mode, const String& content);
};

}  // namespace ovri
