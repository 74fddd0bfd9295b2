// The windows of the legion's store, news and emblem, where the tours do not go.

#include "ovri/module/common/TabData.h"
#include "ovri/module/screens.h"
#include "ovri/net/Proto/Corps.h"
#include "ovri/net/Proto/CorpsLife.h"
#include "tests/support/GameTest.h"

namespace ovri {
namespace {

using namespace testing;

class LegionLifeWindows : public GameTest {
protected:
    void SetUp() override {
        login("anna");
        takePost(1);
    }

    void takePost(int post) {
        cue("legion", join(R"({"post":)", post, "}"));
        settle();
    }

    void show(std::string_view screen, const LoadData& data = {}) {
        open(screen, data);
        wait(1);
    }
};

TEST_F(LegionLifeWindows, NoEmblemIsBoughtByOneWhoHasLostHisPostDuringTheQuestion) {
    show("TeamLogoMod");
    tap("logo24001007");
    tap("buy");
    wait(1);
    takePost(3);
    tap("确定");
    wait(0.5);
    EXPECT_TRUE(sees("只有军团长和副军团长可以操作"));
    tap("tab2");
    tap("logo24002002");
    tap("use");
    settle();
    EXPECT_THAT(server().sent(), Each(Not(HasSubstr("EmblemReq"))));
}

TEST_F(LegionLifeWindows, AnEmblemExpiresBeforeThePlayersEyes) {
    answer("CorpsInfoReq", "CorpsInfoRsp", R"({"emblemList":[{"key":24002006,"value":6}]})");
    show("TeamLogoMod");
    tap("tab2");
    tap("logo24002006");
    wait(0.1);
    EXPECT_TRUE(sees("剩余时间"));
    EXPECT_THAT(texts(), Contains("使 用"));
    wait(6);
    EXPECT_TRUE(sees("已过期"));
    EXPECT_FALSE(sees("剩余时间"));
    EXPECT_THAT(texts(), Not(Contains("使 用")));
}

TEST_F(LegionLifeWindows, NewsBeginAtTheFirstPageAtEveryOpeningAndADragFollowsNoLink) {
    show("TeamInformationMod");
    close("TeamInformationMod");
    push(CorpsInformationRsp{.page = 1});  // comes late
    server().sent();
    show("TeamInformationMod");
    EXPECT_THAT(server().sent<CorpsInformationReq>(), ElementsAre(FieldsAre(1)));

    const String city = "<t>350350#我军城市【首都】#0x00ff00#";
    const Point link = placeOf(city);
    drag(link, link + Point{0, 60}, 0.5);
    wait(1);
    EXPECT_TRUE(isOpen("TeamInformationMod"));
    tap(city);
    wait(1);
    EXPECT_FALSE(isOpen("TeamInformationMod"));
}

TEST_F(LegionLifeWindows, TheStoreShowsNothingBeforeItsAnswerAndThenWhatArrives) {
    silent("CorpsStoreInfoReq");
    show("TeamStoreMod", TabData{2});
    EXPECT_FALSE(sees("珍品尚未上架"));
    push(CorpsStoreInfoRsp{.donate = 500});
    wait(0.5);
    EXPECT_TRUE(sees("珍品尚未上架"));
    push(CorpsAddItemsNotify{{1012, 2}});
    wait(0.5);
    EXPECT_TRUE(sees("军团剩余：3"));
}

}  // namespace
}  // namespace ovri
