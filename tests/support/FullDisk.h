#pragma once

#include <sys/resource.h>

#include <csignal>

namespace ovri {

/// While it lives, the system refuses to let any file of this process grow beyond a size.
class FullDisk {
public:
    explicit FullDisk(rlim_t largestFile) : _signal(std::signal(SIGXFSZ, SIG_IGN)) {
        ::getrlimit(RLIMIT_FSIZE, &_before);
        const rlimit limit{.rlim_cur = largestFile, .rlim_max = _before.rlim_max};
        ::setrlimit(RLIMIT_FSIZE, &limit);
    }
    FullDisk(const FullDisk&) = delete;
    ~FullDisk() {
        ::setrlimit(RLIMIT_FSIZE, &_before);
        std::signal(SIGXFSZ, _signal);
    }

private:
    void (*_signal)(int);
    rlimit _before{};
};

}  // namespace ovri
