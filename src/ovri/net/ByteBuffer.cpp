/*
 * Keeps all bytes in one string: writes append, reads only advance _readerIndex, and unread() is
 * what lies between. Read bytes take up room until discardReadedBytes() or reset().
 */
#include "ovri/net/ByteBuffer.h"

namespace ovri {
namespace {

constexpr std::size_t MAX_SEND_BYTES = 4096;

}  // namespace

void ByteBuffer::reset() {
    _buff.clear();
    _readerIndex = 0;
}

void ByteBuffer::discardReadedBytes() {
    _buff.erase(0, _readerIndex);
    _readerIndex = 0;
}

std::string_view ByteBuffer::readBuff(std::size_t size) {
    std::string_view bytes = unread().substr(0, size);
    _fellShort |= bytes.size() < size;
    _readerIndex += size;
    return bytes;
}

std::optional<std::string_view> ByteBuffer::getLeftBuff() {
    // Of 10000 unread bytes a caller gets 4096, 4096 and 1808, if it moves the reader each time.
    if (getAvailable() > 0) return unread().substr(0, MAX_SEND_BYTES);
    reset();
    return std::nullopt;
}

std::optional<UInt32> ByteBuffer::getUInt32() const {
    wire::Reader reader(unread());
    UInt32 number = 0;
    reader.get(number);
    if (reader.failed()) return std::nullopt;
    return number;
}

void ByteBuffer::writeSize(std::size_t mark) {
    // The count includes the four bytes themselves while they are unread.
    if (mark + sizeof(UInt32) <= _buff.size()) wire::Writer::put(&_buff[mark], static_cast<UInt32>(getAvailable()));
}

bool ByteBuffer::writeString(const String& text) {
    return write(text);
}

String ByteBuffer::readString() {
    return String(readBuff(readUInt16().value_or(0)));
}

std::string_view ByteBuffer::unread() const {
    // Clamped, since substr() throws for a start beyond the end.
    return std::string_view(_buff).substr(std::min(_readerIndex, _buff.size()));
}

char* ByteBuffer::grow(std::size_t bytes) {
    _buff.resize(_buff.size() + bytes);
    // Taken after the resize, which may move the storage.
    return _buff.data() + _buff.size() - bytes;
}

String bin2hex(std::string_view bytes) {
    constexpr std::string_view DIGITS = "0123456789ABCDEF";
    String text;
    for (unsigned char byte : bytes) text += {DIGITS[byte / 16], DIGITS[byte % 16], ' '};
    return text;
}

}  // namespace ovri
