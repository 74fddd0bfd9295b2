/*
 * Computes MD5 digests and converts bytes to and from Base64 and percent escapes. Both digest
 * functions feed an Md5 object and take its hex text at the end, the one for files block by block.
 * The converters go through their input once, and no state outlives a call.
 */
#include "engine/digest.h"

#include <fcntl.h>
#include <openssl/evp.h>

#include <array>
#include <charconv>
#include <span>

#include "engine/descriptor.h"

namespace ovri {

namespace {

constexpr std::string_view BASE64 = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";
constexpr std::string_view LOWER_HEX = "0123456789abcdef";
constexpr std::string_view UPPER_HEX = "0123456789ABCDEF";
constexpr std::size_t READ_SIZE = 64 * 1024;

void appendHex(String& text, unsigned char byte, std::string_view digits) {
    text += digits[byte / 16];
    text += digits[byte % 16];
}

// Good for one digest: any number of add() calls, then finish() once.
class Md5 {
public:
    Md5() { EVP_DigestInit_ex(_context.get(), EVP_md5(), nullptr); }

    void add(std::string_view bytes) { EVP_DigestUpdate(_context.get(), bytes.data(), bytes.size()); }

    String finish() {
        std::array<unsigned char, EVP_MAX_MD_SIZE> digest{};
        unsigned size = 0;
        EVP_DigestFinal_ex(_context.get(), digest.data(), &size);
        String text;
        for (const auto byte : std::span(digest).first(size)) appendHex(text, byte, LOWER_HEX);
        return text;
    }

private:
    std::unique_ptr<EVP_MD_CTX, decltype(&EVP_MD_CTX_free)> _context{EVP_MD_CTX_new(), EVP_MD_CTX_free};
};

bool isUnreserved(char letter) {
    return (letter >= 'a' && letter <= 'z') || (letter >= 'A' && letter <= 'Z') || (letter >= '0' && letter <= '9') ||
           std::string_view("-._~").find(letter) != std::string_view::npos;
}

std::optional<char> leadingEscape(std::string_view text) {
    if (text.size() < 3 || text[0] != '%') return {};
    unsigned char byte = 0;
    const char* end = text.data() + 3;
    // Parsing stops at the first letter that is no hex digit, so "%2G" ends early and is refused.
    if (std::from_chars(text.data() + 1, end, byte, 16).ptr != end) return {};
    return static_cast<char>(byte);
}

}  // namespace

String md5(std::string_view bytes) {
    Md5 digest;
    digest.add(bytes);
    return digest.finish();
}

std::optional<String> md5OfFile(const String& path) {
    const Descriptor file(::open(path.c_str(), O_RDONLY | O_CLOEXEC));
    Md5 digest;
    String buffer(READ_SIZE, '\0');
    // A file that does not open skips the loop and a failed read leaves it, so no digest covers
    // just a part. Reads may be short; only a count of zero is the end.
    while (file) {
        const auto count = ::read(file.get(), buffer.data(), buffer.size());
        if (count < 0) break;
        if (count == 0) return digest.finish();
        digest.add(std::string_view(buffer).substr(0, count));
    }
    return {};
}

String toBase64(std::string_view bytes) {
    // Four letters for every three bytes begun; places left unwritten stay as the padding.
    String text((bytes.size() + 2) / 3 * 4, '=');
    auto letter = text.begin();
    unsigned bits = 0, count = 0;
    for (const unsigned char byte : bytes) {
        bits = bits << 8 | byte;
        for (count += 8; count >= 6; count -= 6) *letter++ = BASE64[bits >> (count - 6) & 63];
    }
    // Zeros fill up the last letter: "M" is 77, which gives 77 >> 2 = 19, "T", then 77 << 4 & 63 =
    // 16, "Q", and so "TQ==".
    if (count > 0) *letter = BASE64[bits << (6 - count) & 63];
    return text;
}

String fromBase64(std::string_view text) {
    String bytes;
    unsigned bits = 0, count = 0;
    for (const char letter : text) {
        const std::size_t value = BASE64.find(letter);
        if (value == BASE64.npos) continue;
        bits = bits << 6 | static_cast<unsigned>(value);
        count += 6;
        // For "TQ", the upper 8 of 12 bits are 77, "M" again; the other 4 never fill a byte.
        if (count >= 8) bytes += static_cast<char>(bits >> (count -= 8));
    }
    return bytes;
}

String percentEncode(std::string_view text) {
    String encoded;
    for (const char letter : text) {
        if (isUnreserved(letter)) {
            encoded += letter;
        } else {
            encoded += '%';
            // Goes byte by byte, so a UTF-8 "é" becomes %C3%A9. The parameter is unsigned, which
            // keeps the index in range from 128 on.
            appendHex(encoded, letter, UPPER_HEX);
        }
    }
    return encoded;
}

String percentDecode(std::string_view text) {
    String decoded;
    while (!text.empty()) {
        const auto escaped = leadingEscape(text);
        decoded += escaped.value_or(text.front());
        // Decoded text is not looked at again: "%2541" gives "%41".
        text.remove_prefix(escaped ? 3 : 1);
    }
    return decoded;
}

}  // namespace ovri
