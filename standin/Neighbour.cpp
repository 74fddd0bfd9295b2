/*
 * Derives forty players from their index by plain arithmetic, so that rank, looks and place need
 * no table of players.
 */
#include "standin/Neighbour.h"

#include "standin/names.h"

namespace ovri {
namespace {

constexpr int COUNT = 40;
constexpr Int64 FIRST_ROLE_ID = 1'000'000'200'001;
constexpr std::size_t FIRST_NAME = 500;  // far from those that new players are offered
constexpr const char* ODD_NAMES[] = {"北海舰队司令", "岚", "WolfpackMW42", "老兵不死", "Ace", "不沉の要塞"};
constexpr Int32 HEADS[2][6] = {{1027, 1003, 1021, 1022, 1023, 1024}, {1001, 1004, 1019, 1020, 1025, 1026}};

/// On a grid round the place where every account lives, each a little off his crossing.
UInt32 positionOf(int number) {
    // Crossings lie 4 apart and nobody strays more than 2, so no two meet. Number 17 stands at x
    // 197 + 12 + 1 and y 229 + 8 + 2, which makes 210239.
    const int x = 197 + number % 7 * 4 + number % 2, y = 229 + number / 7 * 4 + number % 3;
    return x * 1000 + y;
}

}  // namespace

std::vector<Neighbour> makeNeighbours() {
    std::vector<Neighbour> all;
    for (int i = 0; i < COUNT; ++i) {
        const UInt16 gender = i % 3 == 1;
        const int level = 48 - i;
        const bool odd = i % 4 == 0 && i / 4 < std::ssize(ODD_NAMES);
        // A lost level costs far more power than `i * 137` adds, which keeps the strongest first.
        // As 17 and 40 share no divisor, each gets a grid number of his own.
        all.push_back({.roleId = FIRST_ROLE_ID + i,
                       .name = odd ? ODD_NAMES[i / 4] : proposeName(gender, FIRST_NAME + i),
                       .gender = gender,
                       .head = HEADS[gender][i * 5 % 7 % 6],
                       .level = static_cast<UInt16>(level),
                       .vip = static_cast<UInt16>(i % 5 == 3 ? 0 : level / 5),
                       .power = level * level * level * 61 + i * 137,
                       .position = positionOf(i * 17 % COUNT)});
    }
    return all;
}

}  // namespace ovri
