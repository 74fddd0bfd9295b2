#pragma once

#include "ovri/module/teamModule/LegionDialog.h"

namespace ovri {

/// Looks for a legion by its name.
class TeamSearchAlert : public LegionDialog {
public:
    explicit TeamSearchAlert(Popup& box);

private:
    static void search(const String& name);
};

}  // namespace ovri
