#pragma once

#include <optional>
#include <vector>

#include "engine/types.h"

namespace ovri {

class ByteBuffer;

/// One message as a connection carries it, behind a header of its length (32 bits, the header included), a sequence
/// number that is always 0, and its opcode.
struct NetFrame {
    static constexpr std::size_t HEADER_SIZE = 8;
    /// No server sends more. Waiting for a longer frame would only fill the memory.
    static constexpr std::size_t MAX_SIZE = 16 << 20;

    UInt16 opcode = 0;
    String body;

    String bytes() const;
};

/// The frame of the message that belongs to the opcode. Nothing, and a log line, when it is too long for the wire.
std::optional<String> encodeFrame(UInt16 opcode, const void* message);

/// Takes the complete frames out of a receive buffer; the start of the next stays in it.
/// Nothing, and an empty buffer, when a length is impossible: the stream cannot be trusted from there on.
std::optional<std::vector<NetFrame>> cutFrames(ByteBuffer& input);

}  // namespace ovri
