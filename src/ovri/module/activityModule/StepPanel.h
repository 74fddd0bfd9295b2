#pragma once

#include "ovri/module/activityModule/ActivityPanel.h"
#include "ovri/module/activityModule/StepRow.h"

namespace ovri {

class Bar;

/// An activity whose steps earn something each. Six of them differ only in their rows of the settings.
class StepPanel : public ActivityPanel {
public:
    StepPanel(Borrowed<Node> window, const ActState& activity);

    void updatePanel() override;

protected:
    /// A step's status for as long as the details have not come.
    virtual Int64 statusAtFirst() const;

private:
    struct Settings;
    static const Settings& settingsOf(UInt32 id);

    void doLoad(const LoadData& data) override;
    void putCounters();
    void putSteps();
    void putRail(Column& column);
    void raiseRail(Int64 value);

    const Settings& _settings;
    std::vector<Ref<Text>> _counters;
    Ref<Bar> _bar;
    Ref<Picture> _rail;
    std::vector<Int64> _goals;  // of the steps
    std::vector<Ref<StepRow>> _rows;
};

}  // namespace ovri
