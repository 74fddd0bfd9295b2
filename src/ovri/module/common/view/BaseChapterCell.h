#pragma once

#include "engine/picture.h"
#include "widgets/PressTracker.h"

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

    bool _isOpen = true;  // a closed one ignores the finger

private:
    void follow(Node& frame, const Touch& touch);

    Ref<Picture> _banner, _mask;
    PressTracker _press;
    bool _strayed = false;
};

}  // namespace ovri
