#include "engine/log.h"

#include <cstdio>

namespace ovri {

void consoleLine(std::string_view line) {
    std::fwrite(line.data(), 1, line.size(), stderr);
    std::fputc('\n', stderr);
}

}  // namespace ovri
