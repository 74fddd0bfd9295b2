#pragma once

#include "ovri/module/chapterModule/CampaignCell.h"

namespace ovri {

/// The banner of a legion's chapter, with the strongholds that still stand and the rewards that wait.
class JTChapterCell : public CampaignCell {
public:
    JTChapterCell();

    void updateDatas(Int64 chapterId);
    void updateCell();

private:
    void onClickedCallback() override;

    Int64 _chapterId = 0;
    Ref<UIRichText> _standing, _rewards;
};

}  // namespace ovri
