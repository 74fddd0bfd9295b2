#pragma once

#include "ovri/module/UIModule.h"

namespace ovri {

struct OpenEffectData {
    bool isDelay = false;  // waits for STAR_PLAY_OPEN_EFFECT
    double atMost = 0;     // above 0: it gives up waiting after that many seconds, and at an error code
    FIELDS(isDelay, atMost)
};

/// Covers a window while its data is on the way. The window dispatches STAR_PLAY_OPEN_EFFECT when it has it; a refusal
/// by the server or five silent seconds part the curtain as well.
void openCurtain();

/// The curtain: two halves that cover the screen, part after a second, and close the screen.
class OpenEffectModule : public UIModule {
public:
    OpenEffectModule();

private:
    void registerAll() override;
    void toAdd() override;
    void doLoad(const LoadData& data) override;

    Ref<Node> putHalf(String file, Point anchor);
    void partSoon();
    void part();

    Ref<Node> _topPic;
    Ref<Node> _bottomPic;
    bool _givesUp = false;
};

}  // namespace ovri
