#pragma once

#include "ovri/data/ProductionTables.h"
#include "ovri/module/prisonerCampModule/PrisonerQuestions.h"

namespace ovri {

/// Offers what can be done with a group: the keys "kill", "release", "capitulate" and "mail".
class DealPrisonerAlert : public PrisonerDialog {
public:
    /// Together with its questions.
    void closeAlert();

private:
    void build() override;
    static void putAction(Column& column, ZFYkaiqiCfg::Action action, const String& title, std::string_view textKey,
                          const UIPushButton::Options& key);
    void onCapitulateClick(const ZHYquanhuaCfg& recipe) const;
    void onMailClick();

    KillPrisonerAlert _killAlert;
    ReleaseAlert _releaseAlert;
};

}  // namespace ovri
