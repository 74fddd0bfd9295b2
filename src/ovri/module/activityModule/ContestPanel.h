#pragma once

#include "engine/tables.h"
#include "ovri/module/activityModule/ActivityPanel.h"
#include "ovri/module/common/RankBands.h"

namespace ovri {

class ClaimButton;

/// A contest with one prize for the player's place. Its foot leads to the ranking and claims the prize.
class ContestPanel : public ActivityPanel {
public:
    using ActivityPanel::ActivityPanel;

    void updatePanel() override;

protected:
    enum class OwnPlace { Hidden, Shown };

    /// For the constructor, before anything fills the body.
    void putFoot(OwnPlace ownPlace, Callback showRanking);
    /// The time of the contest, and that of claiming after it.
    void putPeriods(const char* key, UInt32 contestEnd);
    Footer& foot() const { return *_foot; }

private:
    Ref<Footer> _foot;
    Ref<ClaimButton> _claim;
    OwnPlace _ownPlace = OwnPlace::Hidden;
};

/// The bands of a table whose rows have `rangrade` and `ranreward`.
template <class Row>
RankBands bandsOf() {
    RankBands bands;
    for (const Row& row : rows<Row>()) bands.push_back({row.rangrade[0], row.rangrade[1], row.ranreward});
    return bands;
}

}  // namespace ovri
