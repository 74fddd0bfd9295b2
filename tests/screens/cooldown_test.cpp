#include "ovri/module/common/CDManager.h"
#include "tests/support/GameTest.h"

namespace ovri {
namespace {

constexpr Int64 BARRAGE = 1, SMOKE = 2, RATION = 3;
constexpr auto TIMER = "CDEffectManager.onTiming";

struct Icon : CooldownIcon {
    Size getCDEffectSize() const override { return {178, 89}; }
    WhenOver addCDEffect(Ref<Sweep> effect, Int64) override {
        add(sweep = effect);
        return whenOver;
    }
    void updateCD(Int64 leftTime) override { left = leftTime; }
    void removeCDEffect() override { sweep.reset(); }

    WhenOver whenOver = WhenOver::RemoveSweep;
    Ref<Sweep> sweep;
    Int64 left = -1;
};

class Cooldowns : public GameTest {
protected:
    void SetUp() override {
        skipLogin();
        using Found = std::optional<CooldownRule>;
        the<CDManager>().setRules({.skill =
                                       [](Int64 id) {
                                           return id <= SMOKE ? Found({1001, id == SMOKE ? 20000 : 3000}) : Found();
                                       },
                                   .item =
                                       [](Int64 id) {
                                           return id == RATION ? Found({10000, 0}) : Found();
                                       }});
    }

    static CDObjManager& hero() { return the<CDManager>().getInstance(7); }
    static Ref<Icon> iconFor(Int64 id) {
        auto icon = make<Icon>();
        hero().registerCDNotify(id, icon);
        return icon;
    }
};

TEST_F(Cooldowns, AnIconShowsTheLongerOfItsOwnAndItsGroups) {
    const auto barrage = iconFor(BARRAGE), ration = iconFor(RATION);
    hero().startCD(SMOKE);
    wait(5);
    EXPECT_EQ(barrage->sweep->percent(), 50);
    EXPECT_EQ(barrage->sweep->scaleX(), 2);
    EXPECT_EQ(iconFor(SMOKE)->left, 15150);
    EXPECT_FALSE(ration->sweep);
    EXPECT_TRUE(the<CDManager>().getInstance(8).checkCDOver(SMOKE));
    wait(5.1);
    EXPECT_TRUE(hero().checkCDOver(BARRAGE));
    EXPECT_FALSE(hero().checkCDOver(SMOKE));
    EXPECT_FALSE(barrage->sweep);
    EXPECT_FALSE(the<CDEffectManager>().hasTimer(TIMER)) << "the only icon that still ran is gone";
}

TEST_F(Cooldowns, AnIconMayKeepItsSweepForTheNextTime) {
    const auto icon = iconFor(RATION);
    icon->whenOver = CooldownIcon::WhenOver::HideSweep;
    hero().startItemCD(RATION);
    const auto sweep = icon->sweep;
    wait(0.6);
    EXPECT_EQ(icon->left, 0);
    EXPECT_FALSE(sweep->visible());
    hero().startItemCD(RATION);
    EXPECT_EQ(icon->left, 500);
    EXPECT_TRUE(sweep->visible());
    hero().unRegisterCDNotify(RATION, icon);
    EXPECT_TRUE(icon->children().empty());
}

TEST_F(Cooldowns, AnIdStaysInItsGroupUntilItsLastIconGoes) {
    const auto one = iconFor(BARRAGE), other = iconFor(BARRAGE);
    hero().startCD(SMOKE);
    hero().unRegisterCDNotify(BARRAGE, one);
    EXPECT_FALSE(hero().checkCDOver(BARRAGE));
    hero().unRegisterCDNotify(BARRAGE, other);
    EXPECT_TRUE(hero().checkCDOver(BARRAGE));
}

TEST_F(Cooldowns, ACooldownOfNoLengthIsOverAtOnce) {
    const auto icon = iconFor(RATION);
    hero().notifyCD(RATION, Cooldown::fromNow(0));
    EXPECT_EQ(icon->sweep->percent(), 0);
    wait(0.1);
    EXPECT_FALSE(icon->sweep);
}

}  // namespace
}  // namespace ovri
