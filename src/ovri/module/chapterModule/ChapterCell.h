#pragma once

#include "ovri/module/chapterModule/CampaignCell.h"

namespace ovri {

/// The banner of a chapter of the main line or of an exploration. A tap opens its stage map.
class ChapterCell : public CampaignCell {
public:
    ChapterCell();

    void updateDatas(Int64 chapterId);
    Int64 getChapterId() const { return _chapterId; }

private:
    void onClickedCallback() override;
    void showAttempts(Int64 chapterType);
    void showStars();

    Int64 _chapterId = 0;
    Ref<Picture> _state, _attemptsPlate;
    Ref<Label> _attempts;
    Ref<UIRichText> _starText;
    std::vector<Ref<Picture>> _stars;
};

}  // namespace ovri
