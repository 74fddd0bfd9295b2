#pragma once

#include "engine/fields.h"

/// The last line of a message: its opcode, then its fields in the order in which they travel.
/// Fields that never travel stand below it. A new message also needs its place in the .cpp file of its family.
#define MESSAGE(number, ...)                         \
    static constexpr ::ovri::UInt16 opcode = number; \
    FIELDS(__VA_ARGS__)
