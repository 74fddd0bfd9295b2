// A libFuzzer target for the receive path. Whatever decodes must also encode, and then stay as it is.

#include <cstdlib>

#include "engine/json.h"
#include "ovri/net/ByteBuffer.h"
#include "ovri/net/NetFrame.h"
#include "ovri/net/ProtoFactory.h"

namespace ovri {
namespace {

void checkBody(const MessageType& type, std::string_view body) {
    std::optional<AnyMessage> message = ProtoFactory::decode(type, body);
    if (!message) return;
    ByteBuffer encoded;
    if (!type.encode(message->data(), encoded) || encoded.getAvailable() > body.size()) std::abort();
    std::optional<AnyMessage> again = ProtoFactory::decode(type, encoded.getPack());
    if (!again || writeJson(again->fields()) != writeJson(message->fields())) std::abort();
}

void checkStream(std::string_view bytes) {
    ByteBuffer input{String(bytes)};
    for (const NetFrame& frame : cutFrames(input).value_or(std::vector<NetFrame>())) {
        if (const MessageType* type = ProtoFactory::find(frame.opcode)) checkBody(*type, frame.body);
    }
}

/// Few random streams would get past the header, so the first two bytes also choose a message for the rest.
void check(std::string_view bytes) {
    checkStream(bytes);
    if (std::optional<UInt16> choice = ByteBuffer(String(bytes)).readUInt16()) {
        checkBody(*ProtoFactory::all()[*choice % ProtoFactory::all().size()], bytes.substr(sizeof *choice));
    }
}

}  // namespace

// The only thing of the engine that the receive path calls.
void logLine(std::string_view) {}

}  // namespace ovri

extern "C" int LLVMFuzzerTestOneInput(const char* data, std::size_t size) {
    ovri::check({data, size});
    return 0;
}
