#include "standin/features/arena.h"

#include "standin/features/features.h"

namespace ovri {
namespace {

struct Ladder {
    explicit Ladder(Worlds& worlds) {
        for (const Neighbour& player : worlds.neighbours) roleIds.push_back(player.roleId);
    }

    std::vector<Int64> roleIds;
};

}  // namespace

std::vector<Int64>& arenaLadder(Worlds& worlds) {
    return worlds.shared<Ladder>().roleIds;
}

void serveArena(Worlds&) {}

}  // namespace ovri
