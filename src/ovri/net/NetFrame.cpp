/*
 * Converts between messages and wire frames. encodeFrame() writes the header, the body and then
 * the length, while cutFrames() splits a receive buffer by the length in each header.
 */
#include "ovri/net/NetFrame.h"

#include "engine/log.h"
#include "ovri/net/ByteBuffer.h"
#include "ovri/net/ProtoFactory.h"

namespace ovri {
namespace {

struct Header {
    UInt32 length = 0;
    UInt16 sequence = 0;
    UInt16 opcode = 0;
    FIELDS(length, sequence, opcode)
};

// Ties the constant to the layout, 4 + 2 + 2 bytes, so a changed header fails to compile.
static_assert(wire::extentOf<Header>().least == NetFrame::HEADER_SIZE);

}  // namespace

String NetFrame::bytes() const {
    ByteBuffer frame;
    frame.write(Header{.length = static_cast<UInt32>(HEADER_SIZE + body.size()), .opcode = opcode});
    return frame.getPack() + body;
}

std::optional<String> encodeFrame(UInt16 opcode, const void* message) {
    const MessageType* type = ProtoFactory::find(opcode);
    ByteBuffer frame;
    const std::size_t start = frame.getBuffPos();
    // The length stays 0 until writeSize() fills it in; a body of 5 bytes gives 13.
    frame.write(Header{.opcode = opcode});
    if (!type || !type->encode(message, frame) || frame.getAvailable() > NetFrame::MAX_SIZE) {
        logLine("Encode error, opcode = " + std::to_string(opcode));
        return std::nullopt;
    }
    frame.writeSize(start);
    return frame.getPack();
}

std::optional<std::vector<NetFrame>> cutFrames(ByteBuffer& input) {
    std::vector<NetFrame> frames;
    while (input.getAvailable() >= NetFrame::HEADER_SIZE) {
        const std::size_t length = *input.getUInt32();
        // A length below 8 would make the subtraction for the body wrap around.
        if (length < NetFrame::HEADER_SIZE || length > NetFrame::MAX_SIZE) {
            input.reset();
            return std::nullopt;
        }
        // Of 20 bytes with two lengths of 12, one frame is cut and 8 bytes wait.
        if (length > input.getAvailable()) break;
        const UInt16 opcode = input.read<Header>()->opcode;
        frames.push_back({opcode, String(input.readBuff(length - NetFrame::HEADER_SIZE))});
    }
    input.discardReadedBytes();
    return frames;
}

}  // namespace ovri
