/*
 * Puts a player into a known state of the campaign and gives tests access to the map's nodes and
 * the requests sent. SetUp() has to run before reach(), which has to run before a map is opened
 * that should show those wins.
 */
#pragma once

#include "engine/format.h"
#include "ovri/data/Layer.h"
#include "ovri/manager/ChapterManager.h"
#include "ovri/module/chapterModule/BattleData.h"
#include "ovri/module/screens.h"
#include "tests/support/GameTest.h"
#include "tests/support/nodes.h"

namespace ovri {

/// A strong player whose campaign is what the test says.
class StagesTest : public GameTest {
protected:
    // The high zhanDouLi keeps the warning for weak players away. Tests that want it cue a value
    // of 1 afterwards.
    void SetUp() override {
        login("anna");
        cue("role", R"({"zhanDouLi":900000000,"junTuanId":7})");
        settle();
    }

    /// That chapter with its first stages won, and all before it passed.
    void reach(UInt16 chapterId, int won, UInt16 stars = 3) {
        ChapterListRsp reply;
        for (UInt16 id = 1; id < chapterId && ChapterManager::isCommonChapter(chapterId); id++)
            reply.chapterList.push_back({.chapterId = id, .isPass = 1});
        // The reference stays valid because nothing is added to chapterList after it. `won` must
        // not exceed the chapter's number of stages.
        ChapterInfo& chapter = reply.chapterList.emplace_back(ChapterInfo{.chapterId = chapterId});
        for (int index = 0; index < won; index++) {
            const auto id = static_cast<UInt32>(row<ZhangJieCfg>(chapterId)->zhanyi[index]);
            chapter.battleList.push_back({.battleId = id, .battleStar = stars, .isPass = 1, .state = 1});
        }
        push(reply);
    }

    void openMap(Int64 chapterId) {
        open("BattleMod", BattleData{chapterId}, IfOpen::Reload);
        settle();
    }

    static Node& node(std::string_view name) {
        // Throws instead of returning null, so a missing node fails the test by name.
        Node* found = layer(static_cast<int>(LAYER::FRAME_LAYER)).find(name);
        if (!found) throw std::runtime_error(join("no node ", name));
        return *found;
    }

    int sent(std::string_view request) {
        settle();
        return std::ranges::count_if(server().sent(), [&](const String& line) { return line.starts_with(request); });
    }
};

}  // namespace ovri
