#pragma once

#include "ovri/module/teamModule/LegionDialog.h"
#include "ovri/net/Proto/SocialRecords.h"

namespace ovri {

/// The chief makes a member his deputy, or a plain member again.
class AppointAlert : public LegionDialog {
public:
    AppointAlert(Popup& box, const CorpsMember& member);

private:
    void confirm(Int64 roleId, int option) const;
};

}  // namespace ovri
