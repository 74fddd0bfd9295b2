#pragma once

#include <atomic>

#include "engine/types.h"

namespace ovri {

/// While it lives, this process takes its disk for a poorer one.
class PoorDisk {
public:
    enum class Folders { Swap, MoveSingly, DieBetweenTwoMoves };

    struct Options {
        Int64 room = Int64{1} << 40;  // free at the first look
        Int64 lostEachLook = 0;       // to others that write meanwhile
        bool holdsFiles = false;      // what lies below the folder takes of the room
        Folders folders = Folders::Swap;
    };

    explicit PoorDisk(const Options& options);
    PoorDisk(const PoorDisk&) = delete;
    ~PoorDisk();

    /// What the system answers; see statvfs() and renameat2().
    Int64 takeLook(const char* folder);
    bool allowsMove(unsigned flags);

private:
    Options _options;
    std::atomic<Int64> _room;
    int _moves = 0;
};

}  // namespace ovri
