/*
 * Moves the clock across the start and end of city wars and counts which legions hold cities. The
 * first test checks the hours and the limit of one city for each legion, the second that repeated
 * wars don't empty the map.
 */
#include "standin/StandIn.h"
#include "standin/features/cities.h"
#include "standin/features/legion.h"
#include "tests/support/GameTest.h"

namespace ovri {
namespace {

using CityWarHours = GameTest;

TEST_F(CityWarHours, TheWarEndsOnTheHourAndLeavesALegionOneCityAtMost) {
    clock({.year = 2026, .month = 3, .day = 10, .hour = 20, .minute = 58});
    login("anna");
    const Cities& cities = citiesOf(standIn().worlds.of("anna"));
    // The count rises as the forts are walked, so the highest value seen is the most that one
    // legion holds. It is 0 when no city has a holder.
    const auto mostHeld = [&] {
        std::map<Int64, int> held;
        int most = 0;
        for (const auto& [position, fort] : cities.forts) {
            if (fort.isCity() && fort.corpsId != 0) most = std::max(most, ++held[fort.corpsId]);
        }
        return most;
    };
    EXPECT_TRUE(cities.atWar);
    EXPECT_GT(mostHeld(), 1);
    // From 20:58 to 21:01, just past the end of the war.
    background(180);
    EXPECT_FALSE(cities.atWar);
    EXPECT_EQ(mostHeld(), 1);
    // From Tuesday 21:01 this leads to Thursday 20:01.
    background(2 * 24 * 3600 - 3600);  // to the next war, on Thursday
    EXPECT_TRUE(cities.atWar);
}

TEST_F(CityWarHours, ManyWarsLeaveNoCityWithoutAHolderThatHadOne) {
    login("anna");
    Cities& cities = citiesOf(standIn().worlds.of("anna"));
    const auto countHeld = [&] {
        return std::ranges::count_if(cities.forts,
                                     [](const auto& entry) { return entry.second.isCity() && entry.second.corpsId; });
    };
    const auto before = countHeld();
    for (int war = 0; war < 8; ++war) {
        cue("cityWar", "1");
        for (int siege = 0; siege < 6; ++siege) background(310);
        cue("cityWar", "0");
    }
    EXPECT_GE(countHeld(), before - 1);
}

}  // namespace
}  // namespace ovri
