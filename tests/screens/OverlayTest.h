#pragma once

#include "ovri/event/EventName.h"
#include "ovri/manager/FullMaskManager.h"
#include "ovri/module/ModuleManager.h"
#include "ovri/module/common/OpenEffectModule.h"
#include "ovri/module/waitModule/WaitModule.h"
#include "ovri/net/NetSocket.h"
#include "ovri/net/Proto/Player.h"
#include "tests/support/GameTest.h"
#include "widgets/onTap.h"

namespace ovri {

/// For what lies over the game: a connected client with nothing on its screen but a ground that counts taps.
class OverlayTest : public GameTest {
protected:
    void SetUp() override { begin(); }

    void restartAt(const Date& date) {
        shutDown();
        clock(date);
        begin();
    }

    bool gameTakesTouches() {
        const int before = _groundTaps;
        tap({_tapsAt = 120 - _tapsAt, 20});  // elsewhere each time, or the second tap would be a hasty one
        return _groundTaps > before;
    }

    void coverEverything() {
        open("OpenEffectMod", OpenEffectData{.isDelay = true});
        dispatchEvent(EventName::OPEN_WAITING_LAYER, {});
        the<FullMaskManager>().showMask("test");
    }

    void refuse(UInt32 code) { push(ErrCodeNotify{.code = code}); }

    /// The text of the floating line; empty while there is none.
    String tip() {
        const Node* line = layer(LAYER::ALERT_LAYER).find("tipsNode");
        return line ? line->children().back()->shownText() : "";
    }

private:
    void begin() {
        start();
        preload();
        the<ModuleManager>().disposeAllModules({"WaitMod"});
        const auto ground = put<Node>(layer(LAYER::MAIN_LAYER));
        ground->setSize(screenSize());
        onTap(ground, [this] { ++_groundTaps; });
        wait(2);  // whatever the start had to say has gone
        sounds();
    }

    int _groundTaps = 0;
    double _tapsAt = 100;
};

}  // namespace ovri
