#pragma once

#include "engine/text.h"
#include "ovri/module/common/view/BaseChapterCell.h"

namespace ovri {

class RewardBox;
class UIRichText;

/// What the banners of the campaign share: a band with the title along the lower edge, a lock, and the box that tells
/// of a reward.
class CampaignCell : public BaseChapterCell {
public:
    CampaignCell();

protected:
    static constexpr double BAND_MIDDLE = 22, MARGIN = 14;

    /// A closed banner is grey, and hides its details and its box.
    void showBanner(int picture, bool isOpen, bool rewardWaits = false);

    Ref<UIRichText> _title;
    Ref<Node> _front, _details;  // never grey; both count from the banner's lower left corner
    Ref<Label> _unlock;          // what opens a closed banner

private:
    Ref<Node> _lock;
    Ref<RewardBox> _box;
};

}  // namespace ovri
