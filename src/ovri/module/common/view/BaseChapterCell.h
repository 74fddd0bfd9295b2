#pragma once

#include "engine/picture.h"

namespace ovri {

/// A list entry that is a wide painted banner in a frame, as a whole one button. Its anchor is the centre.
class BaseChapterCell : public Node {
public:
    static constexpr Size SIZE{636, 190}, BANNER{600, 176};

    BaseChapterCell();

protected:
    virtual void onClickedCallback() = 0;
    /// What a kind of entry shows goes on it.
    Picture& banner() const { return *_banner; }

private:
    Ref<Picture> _banner;
};

}  // namespace ovri
