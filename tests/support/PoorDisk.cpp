/*
 * Defines statvfs() and renameat2() for the whole test program, so that a living PoorDisk can
 * shrink the free room or refuse folder swaps. Both reach it through one global pointer, set by
 * the constructor and cleared by the destructor; without it they pass on the system's answer.
 */
#include "tests/support/PoorDisk.h"

#include <sys/statvfs.h>
#include <sys/syscall.h>
#include <sys/vfs.h>
#include <unistd.h>

#include <algorithm>
#include <cerrno>
#include <csignal>
#include <cstdio>
#include <filesystem>

namespace ovri {
namespace {

PoorDisk* disk = nullptr;

}  // namespace

PoorDisk::PoorDisk(const Options& options) : _options(options), _room(options.room) {
    disk = this;
}

PoorDisk::~PoorDisk() {
    disk = nullptr;
}

Int64 PoorDisk::takeLook(const char* folder) {
    Int64 taken = 0;
    if (_options.holdsFiles) {
        for (const auto& entry : std::filesystem::recursive_directory_iterator(folder)) {
            std::error_code gone;
            // An entry whose size cannot be read, such as a file deleted meanwhile, counts as
            // nothing.
            if (const auto size = entry.file_size(gone); !gone) taken += static_cast<Int64>(size);
        }
    }
    // fetch_sub() returns the value before the loss: with room 100 and a loss of 30, the looks
    // start from 100, 70, 40.
    return _room.fetch_sub(_options.lostEachLook) - taken;
}

bool PoorDisk::allowsMove(unsigned flags) {
    if (_options.folders == Folders::Swap) return true;
    if (flags != 0) return false;
    // The kill comes before the second move is carried out, so only the first is on disk.
    if (++_moves == 2 && _options.folders == Folders::DieBetweenTwoMoves) std::raise(SIGKILL);
    return true;
}

}  // namespace ovri

// The program's own calls find these before those of the system's library.

extern "C" int statvfs(const char* path, struct statvfs* answer) noexcept {
    struct statfs real {};
    if (::statfs(path, &real) != 0) return -1;
    *answer = {};
    answer->f_bsize = answer->f_frsize = real.f_bsize;
    answer->f_blocks = real.f_blocks;
    answer->f_bfree = answer->f_bavail = real.f_bavail;
    if (ovri::disk) {
        // With fragments of one byte, the block counts below are bytes.
        answer->f_frsize = 1;
        answer->f_bfree = answer->f_bavail = std::max<ovri::Int64>(0, ovri::disk->takeLook(path));
    }
    return 0;
}

extern "C" int renameat2(int fromFolder, const char* from, int toFolder, const char* to, unsigned flags) noexcept {
    if (!ovri::disk || ovri::disk->allowsMove(flags)) {
        // Calling renameat2() by name would end up here again.
        return static_cast<int>(::syscall(SYS_renameat2, fromFolder, from, toFolder, to, flags));
    }
    errno = EINVAL;
    return -1;
}
