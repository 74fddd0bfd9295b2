// A libFuzzer target for the chat's markup. The pieces of a text make up that text, and a tag that is written anew
// is one element that stays as it is. What shows and follows the tags needs a client: see tests/chat/hostile_test.cpp.

#include <cstdlib>

#include "engine/format.h"
#include "ovri/util/ChatTag.h"

namespace ovri {
namespace {

void checkTag(const ChatTag& tag) {
    for (std::size_t field = 0; field <= tag.fields.size(); ++field) {
        if (const auto number = tag.number(field, -5, 1000); number && (*number < -5 || *number > 1000)) std::abort();
    }
    const String written = tag.text();
    const auto pieces = chatPieces(written);
    if (pieces.size() != 1 || !pieces[0].isElement()) std::abort();
    if (ChatTag::parse(pieces[0].text).value().text() != written) std::abort();
}

void check(std::string_view text) {
    String whole;
    for (const ChatPiece& piece : chatPieces(text)) {
        whole += join(piece.text, piece.closing);
        if (const auto tag = ChatTag::parse(piece.text)) checkTag(*tag);
    }
    if (whole != text) std::abort();
}

}  // namespace

// The only thing of the engine that is called from there.
void logOnce(std::string_view) {}

}  // namespace ovri

extern "C" int LLVMFuzzerTestOneInput(const char* data, std::size_t size) {
    ovri::check({data, size});
    return 0;
}
