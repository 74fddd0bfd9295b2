/*
 * Builds the frame of a campaign banner and switches it between open and closed. Derived cells
 * hang their own parts on _front or _details, then call showBanner on each update; it records
 * _isOpen, which they read afterwards to word the unlock text.
 */
#include "ovri/module/chapterModule/CampaignCell.h"

#include "engine/format.h"
#include "ovri/module/common/RewardBox.h"
#include "widgets/UIRichText.h"

namespace ovri {

CampaignCell::CampaignCell() {
    put<Picture>(banner(), {.file = "image/chapter/chapter_info_bg.png", .anchor = BOTTOM_LEFT});
    _front = put<Node>(banner());
    _details = put<Node>(_front);
    _title = put<UIRichText>(_front, {.size = 20, .x = MARGIN, .y = BAND_MIDDLE, .anchor = CENTER_LEFT});
    _unlock = put<Label>(
        _front, {.colour = LABEL_COLOR_RED, .x = BANNER.width - MARGIN, .y = BAND_MIDDLE, .anchor = CENTER_RIGHT});
    _lock = put<Picture>(_front, {.file = "image/armory/lock2.png", .x = BANNER.width / 2, .y = 112});
    _box = put<RewardBox>(_front, {.name = "reward", .x = 50, .y = 132});
}

void CampaignCell::showBanner(int picture, bool isOpen, bool rewardWaits) {
    _isOpen = isOpen;
    banner().setPicture(join("map/banner/", picture, ".jpg"));
    // Children are left out because _front, with the lock and the red unlock text, hangs on the
    // banner and must keep its colours.
    setGray(banner(), !isOpen, {.children = false});
    _lock->setVisible(!isOpen);
    _details->setVisible(isOpen);
    _box->setVisible(isOpen && rewardWaits);
    // The status follows the box's visibility, so a hidden box is never left at READY.
    _box->setStatus(_box->visible() ? ClaimStatus::READY : ClaimStatus::NOT_YET);
}

}  // namespace ovri
