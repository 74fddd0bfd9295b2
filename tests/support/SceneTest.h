#pragma once

#include "engine/app.h"
#include "ovri/manager/GuideManager.h"
#include "ovri/module/screens.h"
#include "ovri/world/manager/SceneManager.h"
#include "tests/support/GameTest.h"

namespace ovri {

/// A client with the scene on a screen of 640 x 960, and nothing over it.
class SceneTest : public GameTest {
protected:
    static constexpr Point MIDDLE{320, 480};

    void boot(Size frame = {640, 960}) {
        size(frame);
        start();
        preload();
        close("LoginMod");
        the<GuideManager>().setGuideId(GuideManager::NO_GUIDE, 0, 1);
        _booted = true;
    }

    /// On the home base, at rest and at zoom 1.
    void goHome(Size frame = {640, 960}) {
        boot(frame);
        open("World");
        scene().stopBreath();
        scene().setScale(1);
        scene().focusToPt({1300, 1100});
    }

    void goToSea(Tile tile = {350, 350}, SceneId map = SceneId::World) {
        if (!_booted) goHome();
        dispatchEvent(EventName::CHANGE_SCENE, {.id = map, .pos = tile});
    }

    /// Calls `function` at each such event from now on.
    template <class Data, class Function>
    void hear(const Event<Data>& event, Function function) {
        ear().addEvent(event, function);
    }

    static SceneManager& scene() { return the<SceneManager>(); }
    static Point focus() { return scene().getFocusPoint(); }

private:
    bool _booted = false;
};

}  // namespace ovri
