#pragma once

#include "engine/format.h"
#include "ovri/manager/FullMaskManager.h"
#include "ovri/manager/GuideManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/module/screens.h"
#include "ovri/net/Proto/Guide.h"
#include "tests/support/GameTest.h"

namespace ovri {

/// A veteran on his home base, with a script of the test's own.
class GuideTest : public GameTest {
protected:
    /// Guides 30 and 31 stand for any; each operation is a row of the real table.
    void play(const String& guides, const String& operations, const String& triggers = "[]") {
        install("res/config/YinDaozongCfg.json", guides);
        install("res/config/YinDaoxiCfg.json", operations);
        install("res/config/YinDaogongnengCfg.json", triggers);
        login("anna");
        ASSERT_TRUE(waitUntil([] { return isOpen("GuideMod"); }));
        wait(1);
        server().sent();
    }

    static GuideManager& guides() { return the<GuideManager>(); }
    static bool isBlocked() { return the<FullMaskManager>().isShowing(); }
    static void request(int id, int index = 0) { dispatchEvent(EventName::ADD_GUIDE, {.id = id, .index = index}); }

    /// The positions that the server was told to keep since the last time: guide, step, operation.
    std::vector<String> saved() {
        settle();
        std::vector<String> positions;
        for (const auto& request : server().sent<SaveGuideStepReq>())
            positions.push_back(join(request.guideId, " ", request.guideIndex, " ", request.operateId));
        return positions;
    }
};

}  // namespace ovri
