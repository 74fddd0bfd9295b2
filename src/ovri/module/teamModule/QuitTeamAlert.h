#pragma once

#include "ovri/module/teamModule/LegionDialog.h"

namespace ovri {

/// Asks for a typed word before the player leaves his legion.
class QuitTeamAlert : public LegionDialog {
public:
    QuitTeamAlert(Popup& box, Int64 memberCount);

private:
    void leave(std::string_view word) const;

    bool _mayLeave;
};

}  // namespace ovri
