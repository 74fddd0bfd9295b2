#pragma once

#include <optional>
#include <string_view>

#include "ovri/net/Wire.h"

namespace ovri {

/// Bytes that are written at one end and read from the other: a frame being built, a send queue, a receive buffer.
class ByteBuffer {
public:
    ByteBuffer() = default;
    explicit ByteBuffer(String bytes) : _buff(std::move(bytes)) {}

    std::size_t getReaderIndex() const { return _readerIndex; }
    std::size_t getWriterIndex() const { return _buff.size(); }
    void setReaderIndex(std::size_t index) { _readerIndex = index; }
    void setWriterIndex(std::size_t index) { _buff.resize(index); }
    std::size_t getAvailable() const { return unread().size(); }
    /// Whether any read so far has found less than it needed.
    bool fellShort() const { return _fellShort; }

    void reset();
    /// Moves the unread bytes to the front.
    void discardReadedBytes();

    // The views that these return last until the buffer is next written, reset or compacted.

    void writeBytes(std::string_view bytes) { _buff += bytes; }
    /// Fewer bytes when fewer are left; the reader moves on by `size` all the same.
    std::string_view readBuff(std::size_t size);
    /// The first unread bytes, as many as go to a socket at once. The reader stays.
    std::optional<std::string_view> getLeftBuff();
    const String& getPack() const { return _buff; }
    /// Looks at the next number without moving the reader.
    std::optional<UInt32> getUInt32() const;

    /// A mark for writeSize(), where the next write will land.
    std::size_t getBuffPos() const { return _buff.size(); }
    /// Replaces the four bytes at the mark by the number of unread bytes.
    void writeSize(std::size_t mark);

    /// Appends a number, text, list or record. False, with nothing written, when a text or list in it is too long.
    template <class T>
    bool write(const T& value) {
        wire::Measure measure;
        measure.add(value);
        if (measure.fits()) wire::Writer::put(grow(measure.bytes()), value);
        return measure.fits();
    }

    /// Nothing when the bytes end too early.
    template <class T>
    std::optional<T> read() {
        wire::Reader reader(unread());
        T value{};
        reader.get(value);
        _readerIndex += std::max(getAvailable() - reader.left(), wire::extentOf<T>().least);
        _fellShort |= reader.failed();
        if (reader.failed()) return std::nullopt;
        return value;
    }

    // writeInt8(), readInt8(), writeInt8List(), readInt8List() and so on, for code that spells a layout out.
    // They are templates only so that a file which calls none compiles none.
#define WIRE_TYPE(Name, Type)                                \
    template <class T = Type>                                \
    bool write##Name(const std::type_identity_t<T>& value) { \
        return write(value);                                 \
    }                                                        \
    template <class T = Type>                                \
    std::optional<T> read##Name() {                          \
        return read<T>();                                    \
    }
#define WIRE_NUMBER(Name, Type) WIRE_TYPE(Name, Type) WIRE_TYPE(Name##List, std::vector<Type>)
    // clang-format off
    WIRE_NUMBER(Int8, Int16)  WIRE_NUMBER(UInt8, UInt16)
    WIRE_NUMBER(Int16, Int16) WIRE_NUMBER(UInt16, UInt16)
    WIRE_NUMBER(Int32, Int32) WIRE_NUMBER(UInt32, UInt32)
    WIRE_NUMBER(Int64, Int64) WIRE_NUMBER(UInt64, UInt64)
    WIRE_TYPE(StrList, std::vector<String>)
#undef WIRE_NUMBER
#undef WIRE_TYPE
    bool writeString(const String& text);
    // clang-format on
    /// A text that is cut off comes as far as it goes.
    String readString();

private:
    std::string_view unread() const;
    char* grow(std::size_t bytes);

    String _buff;
    std::size_t _readerIndex = 0;  // beyond the end after a read that fell short
    bool _fellShort = false;
};

/// "0A 00 FF ", for log lines.
String bin2hex(std::string_view bytes);

}  // namespace ovri
