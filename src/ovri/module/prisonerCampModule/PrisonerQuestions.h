#pragma once

#include "ovri/module/prisonerCampModule/PrisonerDialog.h"

namespace ovri {

/// Asks before a whole group is given up, with the keys "cancel" and "sure".
class PrisonerQuestion : public PrisonerDialog {
protected:
    void ask(std::string_view titleKey, const String& question, const Callback& send);
    String nameLine() const;
};

class KillPrisonerAlert : public PrisonerQuestion {
    void build() override;
};

class ReleaseAlert : public PrisonerQuestion {
    void build() override;
};

}  // namespace ovri
